using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>After a lost fight: leads to a system in which the player can grow.</summary>
public sealed class PVEResultUpItem : Component
{
    const float RiseTime = .5f, Rise = 500;

    public SystemType systemType;

    /// <summary>Grey while the system is locked.</summary>
    public Button target = null!;

    public Label content = null!;
    public CanvasGroup dialog = null!;

    public void Load()
    {
        content.Text = $"提升{systemType}等级";
        target.Interactable = Player.SystemIsUnlock(systemType);
        dialog.Alpha = 0;
    }

    public void Show()
    {
        ZSoundTool.PlaySound(ZSoundTool.S_Star_appear);
        Object.Rect.SlideFrom(new(0, -Rise), RiseTime);
        dialog.Tween(Prop.GroupAlpha, 1, RiseTime);
    }

    protected override void OnWake() => target.Clicked += () => NewPVEResult.instance?.Leave(OpenSystem);

    /// <summary>From there the way back leads to the exploration.</summary>
    void OpenSystem() => Ui.PushOldAndSkipNewWidget(SystemType.关卡, systemType);
}
