namespace Keepfall.Game;

/// <summary>Shows in the studio which object was dropped on the goal, and zooms the map.</summary>
public sealed class DragSamples : Component
{
    public UiRect goal = null!, content = null!;
    public Label said = null!;
    public MiddleClickMask mask = null!;

    protected override void OnStart()
    {
        foreach (var item in Object.FindAllBelow<DragAble>())
            item.OnDragEnd += (dropped, at) =>
            {
                if (ZUITool.instance!.uiCamera.IsOver(goal, at)) said.Text = $"收到 {dropped.Name}";
            };
        goal.Object.Get<ControlScale>()!.onChangeScale += step => said.Size = Math.Clamp(said.Size + step * 2, 18, 40);
        mask.onMouseScroll += notches => content.LocalScale = new(Math.Clamp(content.LocalScale.X + notches * .1f, .6f, 1.6f));
    }
}
