// The engine's classes by name. Headers of the game include this instead of the classes' own headers.
#pragma once

#include <string>

namespace engine {

template <class T>
class Ref;
template <class T>
class Ptr;
template <class K, class V>
class Map;
template <class Signature>
class Callback;

class Any;
class Node;
class Component;
class Routine;
class RoutineHandle;
class DateTime;
class TimeSpan;
struct Color;

// Widgets and what moves them
class Panel;
class Widget;
class Sprite;
class Picture;
class Label;
class Toggle;
class Slider;
class PopupList;
class InputField;
class BoxCollider;
class ScrollView;
class Grid;
class Table;
class TweenPart;
class TweenPosition;
class TweenScale;
class TweenRotation;
class TweenAlpha;
class TweenColor;
class TweenFill;
class TweenSize;
class Atlas;
class Tween;
class Sequence;

// Pictures, models, sound
class Texture;
class Material;
class Mesh;
class Shader;
class Camera;
class Renderer;
class SkinnedRenderer;
class Light;
class Body;
class Spring;
class Clip;
class ClipPlayer;
class StateAnimator;
class Particles;
class SoundClip;
class SoundSource;

// Resources
class Resource;
class Template;
class TextFile;
class Bundle;
class LoadOperation;
class WebRequest;

}  // namespace engine
