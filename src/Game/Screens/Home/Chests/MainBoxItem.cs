using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A chest in its slot.</summary>
public sealed class MainBoxItem : Component
{
    public Image boxIcon = null!;

    /// <summary>Behind a chest that can be opened.</summary>
    public SceneObject canOpenBg = null!;
    public SceneObject keyTag = null!, timeTag = null!, CanInQueue = null!, QueueNumber = null!;
    public Label openNeedKeyTip = null!, letfTimeTip = null!, QueueNumberText = null!;

    public Chest chest { get; private set; } = null!;

    public void Load(Chest shown)
    {
        chest = shown;
        boxIcon.Sprite = chest.Picture;
        if (MWBoxItem.GlowOf(chest.BoxId) is { } glow) ZResTool.ShowEffect(glow, boxIcon.Object);
        keyTag.Active = Chest.UsesKeys;
        timeTag.Active = !Chest.UsesKeys && chest.Status != Chest.State.Ready;
        if (Chest.UsesKeys) ShowKeys();
        else ShowTimer();
    }

    public void ShowKeys()
    {
        if (!Chest.UsesKeys) return;
        Chest.ShowPrice(openNeedKeyTip, chest.Keys, Chest.KeysOwned);
        canOpenBg.Active = Chest.KeysOwned >= chest.Keys;
    }

    public void OnClickBoxInfo()
    {
        if (!Chest.UsesKeys && chest.Status == Chest.State.Ready) ZUITool.instance?.OpenFightBoxShow(chest.BoxId, chest.IndexId, 0);
        else ZUITool.instance?.Open<MainBoxInfoDialog>()?.Load(chest, animation: true);
    }

    /// <summary>A chest that was just won jumps out of the battle button and flies to its slot.</summary>
    public IEnumerator ShowNewBox()
    {
        var (rect, home) = (Object.Rect, Object.Rect.LocalPosition);
        rect.LocalScale = Vector3.Zero;
        // The screen's edges are still sliding in.
        yield return new WaitSeconds(.5f);
        if (MainWidget.instance?.fightBut is { } start) rect.Position = start.GetCenterPos();
        var y = rect.LocalPosition.Y;
        rect.Tween(Prop.Scale, Vector3.One, .5f);
        Tween.InOrder(rect.Tween(Prop.LocalY, y + 100, .25f).With(Ease.CubicOut), rect.Tween(Prop.LocalY, y, .25f).With(Ease.CubicIn));
        yield return new WaitSeconds(.8f);
        ZSoundTool.PlaySound(ZSoundTool.S_Effect_Box_Dong, canNull: true);
        yield return rect.Tween(Prop.LocalPosition, home, 1).With(Ease.CircIn);
        ZResTool.ShowEffect("UI_AwardAppear", Object);
    }

    void ShowTimer()
    {
        var player = ZUserData.instance!;
        canOpenBg.Active = chest.Status == Chest.State.Ready;
        letfTimeTip.Text = chest.UnlockTimeText;
        CanInQueue.Active = chest is { Status: Chest.State.Locked, QueuePlace: 0 } && player.CurrentBoxNotNull() && !player.BoxQueueIsFull();
        QueueNumber.Active = chest.QueuePlace >= 2;
        QueueNumberText.Text = (chest.QueuePlace - 1).ToString();
        if (chest.Status == Chest.State.Unlocking) StartRoutine(boxLeftTask());
        if (chest.Status != Chest.State.Ready) return;
        var name = "mainBoxCanOpen" + chest.IndexId;
        ZUITool.instance!.InitBoxShakeAnim(name, boxIcon.Object.Rect);
        ZUITool.instance.PlayBoxShakeAnimByName(name, 1.3f, 10, 10);
    }

    IEnumerator boxLeftTask()
    {
        var second = new WaitSeconds(1);
        do
        {
            letfTimeTip.Text = WTool.GetTime(Math.Clamp(chest.SecondsLeft, 0, chest.UnlockTime));
            yield return second;
        }
        while (chest.SecondsLeft > 0);
        ZUserData.instance?.FlushUserBoxsInfos();
    }
}
