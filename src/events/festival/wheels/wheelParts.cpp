// What the layouts of the wheels are put together from:
//
//   <wheel>                     the page
//     <wheelperiod/>            when its event runs
//     <wheeldisk sprite="disk_130"/>
//     <wheelturns/>             one turn or ten, with their prices
//     <wheelcoins/>             how many coins the player has
//     <wheelwinners/>           what others have won, line after line
//     <wheelhistory/>           what he has won himself
//     <wheelhelp> … </wheelhelp>  a panel over it that tells of its coins and rules, which stand inside
//   </wheel>
#include "engine/layout.h"

namespace game {
using namespace engine;

namespace {

const bool parts[] = {Layouts::AddFrame("wheel", R"(
    <widget component="ViewTiny_LuckyWheel" size="620 780" without="TurnTenTimesButton m_OncePrice m_TenPrice m_lblLimitTime m_lblBingJingNum ClockDial texTurnOnceButton">
      <inside/>
    </widget>)"),

                      Layouts::AddFrame("wheelperiod", R"(
    <row at="0 324" gap="8">
      <widget size="30 30"><sprite sprite="icon/clock" size="30 30" alpha="0.5"/><sprite id="ClockDial" sprite="icon/clock" size="30 30" component="ClockDial" fillKind="Radial"/></widget>
      <label id="m_lblLimitTime" font="22" size="470 34" align="Left"/>
      <inside/>
    </row>)"),

                      Layouts::AddFrame("wheeldisk", R"(
    <widget size="580 580" at="0 20">
      <sprite sprite="wheel/rim" size="580 580"/>
      <sprite id="m_wListLight_1" sprite="wheel/lights_1" size="580 580"/>
      <sprite id="m_wListLight_2" sprite="wheel/lights_2" size="580 580"/>
      <sprite id="Roller" sprite="disk_13" size="520 520"><inside/><copy of="View/VTiny/events/wheel/Roller"/></sprite>
      <sprite sprite="wheel/pointer" size="130 130"/>
    </widget>)"),

                      Layouts::AddFrame("wheelturns", R"(
    <node at="0 -334">
      <button id="TurnOnceButton" name="bt_roll_once" sprite="button_green" size="256 92" at="-150 0">
        <label key="BuyOneTime" font="26" size="230 34" at="0 18"/>
        <row at="0 -18" gap="6"><sprite id="m_coinIconItem" size="34 34"/><label id="m_OncePrice" font="26" size="60 34" align="Left"/></row>
      </button>
      <button id="TurnTenTimesButton" name="bt_roll_ten" sprite="button" size="256 92" at="150 0">
        <label key="BuyTenTimes" font="26" size="230 34" at="0 18"/>
        <row at="0 -18" gap="6"><sprite id="m_coinIconItem" size="34 34"/><label id="m_TenPrice" font="26" size="60 34" align="Left"/></row>
      </button>
      <inside/>
    </node>)"),

                      Layouts::AddFrame("wheelcoins", R"(
    <node at="254 244">
      <sprite sprite="purse" size="116 44"/>
      <sprite id="m_coinIconItem" size="44 44" at="-42 0"/>
      <label id="m_lblBingJingNum" font="24" size="70 34" at="16 0"/>
      <label key="NowHave" font="18" size="116 26" at="0 36"/>
      <inside/>
    </node>)"),

                      Layouts::AddFrame("wheelwinners", R"(
    <sprite sprite="card_dark" size="600 68" at="0 290">
      <label key="_LuckyPlayer" font="20" size="126 60" at="-228 0" color="FFE27A"/>
      <panel depth="1" clipSize="440 60" at="68 0">
        <node component="MermailBulletAnim" vecStartPos="0 -45" vecEndPos="0 45" fSpeed="0.14" iLabelHeight="30" iBulletinType="1">
          <label id="listBulletins" times="3" font="20" size="430 28" align="Left"/>
          <inside/>
        </node>
      </panel>
    </sprite>)"),

                      Layouts::AddFrame("wheelhistory", R"(
    <node component="UIFortuneWheelControll">
      <button name="history" sprite="round" size="72 72" at="-264 -214" click="OpenPanel"><sprite sprite="icon/book" size="44 44"/></button>
      <wheelpanel name="rewardHistory_Panel">
        <label key="_ViewRewardHistory" font="34" size="420 48" at="0 224"/>
        <node component="FortuneWheelScrollViewHistory">
          <sprite sprite="inset" size="510 440" at="0 -30"/>
          <scroll depth="5" size="480 410" at="0 -30">
            <label id="m_HistoryDisplay" font="26" spacing="0 8" size="460 34" at="-230 195" pivot="TopLeft" align="Left" overflow="Grow"><collider id="m_box"/></label>
          </scroll>
        </node>
        <inside/>
      </wheelpanel>
    </node>)"),

                      Layouts::AddFrame("wheelhelp", R"(
    <node component="UIFortuneWheelControll">
      <button name="help" sprite="round_blue" size="72 72" at="-264 250" click="OpenPanel"><sprite sprite="icon/help" size="48 48"/></button>
      <wheelpanel name="m_goGetBing">
        <sprite id="m_helpIconItem" component="IconItem" _bNeedEquipInfo="true" size="84 84" at="-190 106"/>
        <label key="ActivityItem" font="22" size="360 30" at="60 136" align="Left" color="FFE27A"/>
        <label key="ActivityRule" font="22" size="470 30" at="0 34" align="Left" color="FFE27A"/>
        <inside/>
      </wheelpanel>
    </node>)"),

                      // What both of them open.
                      Layouts::AddFrame("wheelpanel", R"(
    <panel id="panel" component="PageBox" depth="4" active="false">
      <button sprite="white" color="000000" alpha="0.6" size="4800 2400" click="ClosePanel"/>
      <sprite sprite="frame" size="560 540" collider="true">
        <button name="close" sprite="close" size="64 64" at="252 240" click="ClosePanel"/>
        <inside/>
      </sprite>
    </panel>)")};

}  // namespace

}  // namespace game
