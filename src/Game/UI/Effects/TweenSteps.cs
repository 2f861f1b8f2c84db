/*
 * Binds a property and a title to each step, while the base classes do the work: VEffectTweenBase
 * plays from the start value to the end value, or the reverse when played back. In a title, {0} is
 * the target's name, {1} the start value and {2} the end value. Steps built on VEffectOn have
 * their target set in the template; the two camera steps look theirs up.
 */
using System.Numerics;

namespace Keepfall.Game;

// The simple tween steps, one a line: target type, value type, property, and title for authors.

public sealed class VEffectMove() : VEffectOn<Transform, Vector3>(Prop.Position, "按世界坐标移动 [{0}]: {1}=>{2}");
public sealed class VEffectMoveX() : VEffectOn<Transform, float>(Prop.X, "按世界坐标移动X [{0}]: {1}=>{2}");
public sealed class VEffectMoveY() : VEffectOn<Transform, float>(Prop.Y, "按世界坐标移动Y [{0}]: {1}=>{2}");
public sealed class VEffectMoveZ() : VEffectOn<Transform, float>(Prop.Z, "按世界坐标移动Z [{0}]: {1}=>{2}");

public sealed class VEffectLocalMove() : VEffectOn<Transform, Vector3>(Prop.LocalPosition, "按本地坐标移动 [{0}]: {1}=>{2}");
public sealed class VEffectLocalMoveX() : VEffectOn<Transform, float>(Prop.LocalX, "按本地坐标移动X [{0}]: {1}=>{2}");
public sealed class VEffectLocalMoveY() : VEffectOn<Transform, float>(Prop.LocalY, "按本地坐标移动Y [{0}]: {1}=>{2}");
public sealed class VEffectLocalMoveZ() : VEffectOn<Transform, float>(Prop.LocalZ, "按本地坐标移动Z [{0}]: {1}=>{2}");

public sealed class VEffectAnchorMove() : VEffectOn<UiRect, Vector2>(Prop.Anchored, "按锚点坐标移动 [{0}]: {1}=>{2}");
public sealed class VEffectAnchorMoveX() : VEffectOn<UiRect, float>(Prop.AnchoredX, "按锚点坐标移动X [{0}]: {1}=>{2}");
public sealed class VEffectAnchorMoveY() : VEffectOn<UiRect, float>(Prop.AnchoredY, "按锚点坐标移动Y [{0}]: {1}=>{2}");

/// <summary>Turns by the full difference of the angles, so 0 to 360 is a whole turn.</summary>
public sealed class VEffectLocalRotate() : VEffectOn<Transform, Vector3>(Prop.Angles, "按本地坐标旋转 [{0}]: {1}=>{2}");
public sealed class VEffectScale() : VEffectOn<Transform, Vector3>(Prop.Scale, "缩放 [{0}]: {1}=>{2}");
public sealed class VEffectCanvasGroupAlpha() : VEffectOn<CanvasGroup, float>(Prop.GroupAlpha, "CanvasGroup透明度 [{0}]: {1}=>{2}");

/// <summary>
/// The title has no {0}, so the target name that GetName passes to the format is left out.
/// </summary>
public sealed class VEffectCameraMove() : VEffectProperty<Transform, Vector3>(Prop.Position, "摄像机移动: {1}=>{2}")
{
    /// <summary>
    /// Looked up on each use. Without a ZUITool instance this is null, so Reach throws and Play
    /// returns a failed task.
    /// </summary>
    protected override Transform? Target => ZUITool.instance?.uiCamera.Transform;
}

public sealed class VEffectCameraSize() : VEffectProperty<Camera, float>(Prop.HalfHeight, "控制摄像机远近视角 : {1}=>{2}")
{
    protected override Camera? Target => ZUITool.instance?.uiCamera;
}
