/*
 * Reads and writes the record of a draw as JSON fields m1 to m16, with m_nItemUID handled apart in
 * both directions because of its 64 bits.
 */
#include "shop/chests/FishingSResGacha.h"

#include "player/save/SavedForm.h"

namespace game {

void FishingSResGacha::DataSetFromJson(JSONObject json) {
  SavedForm::ReadFields(ClassOf<FishingSResGacha>(), this, json, "m");
  m_nItemUID = json["m5"].l();  // larger than the form's numbers
}

// Its list of items stays empty.
void FishingSResGacha::DataToJsonNew(JSONObject json) const {
  // Built once and used for all records. The numbers m1 to m15 follow the order of FIELDS, so keep
  // the two in step.
  static const SavedForm form(ClassOf<FishingSResGacha>(),
                              "m1=m_iReturnCode m2=m_iCashNew m3=m_iGold m4=m_iGachaTicket m5=m_nItemUID "
                              "m6=m_strItemID m7=m_iItemUpgrade m8=m_iItemCount m9=m_strItemAttr "
                              "m10=m_iGachaGoldTicket m11=m_iGachaCashTicket m12=m_iAddGoldNew m13=m_iAddCash "
                              "m14=m_strAction m15=m_iAddItemCountNew");
  form.Write(this, json);
  json.SetField("m5", m_nItemUID);
  json.SetField("m16", JSONObject::arr());
}

}  // namespace game
