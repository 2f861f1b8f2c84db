using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A chest that something opens: it waits, shakes while it can be opened, and stays open.</summary>
public sealed class PrizeChest : Component
{
    static int made;

    readonly string shakeName = nameof(PrizeChest) + ++made;

    public Image box = null!;
    public BoxSkeletonAnim openBox = null!;
    public SceneObject tick = null!, shine = null!, boxShakeFxTrans = null!, boxUpFxTrans = null!;

    /// <param name="model">The "modelid" of its kind.</param>
    public void Load(int model)
    {
        box.Sprite = Chest.PictureOf(model);
        openBox.ShowOpened(model.ToString());
    }

    /// <param name="status">0 shut, 1 it can be opened, 2 open.</param>
    public void Show(int status)
    {
        StandStill();
        box.Object.Active = status != 2;
        openBox.Object.Active = tick.Active = status == 2;
        shine.Active = status == 1;
        if (status != 1) return;
        if (boxShakeFxTrans.ChildCount == 0)
        {
            ZResTool.ShowEffect("UI_box_shake", boxShakeFxTrans);
            ZResTool.ShowEffect("UI_box_up", boxUpFxTrans);
        }
        Ui.PlayBoxShakeAnimByName(shakeName, 1.3f, 10, 10);
    }

    public void StandStill() => Ui.StopBoxShareAnimByName(shakeName);

    protected override void OnWake() => Ui.InitBoxShakeAnim(shakeName, box.Object.Rect);

    protected override void OnDestroy() => ZUITool.instance?.RemoveBoxShareAnim(shakeName);
}
