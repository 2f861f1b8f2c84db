/*
 * Shares one panel between two tips: the first one shown keeps it until hidden, and the curse
 * warning can take it over from the ultimate's hint.
 */
namespace Keepfall.Game;

/// <summary>Warns that the hero's attacks hurt itself, or explains how to steer an ultimate skill.</summary>
public sealed class InjuryTip : Component
{
    public enum TipType
    {
        BigSkill,
        InjuryBuff,
    }

    TipType _showTip;

    public SceneObject BG = null!, InjuryIcon = null!;
    public Label TipContent = null!;

    static bool IsCursed => Curses.IsOn(GameWidget.Hero?.GetInfo());

    public void Show(TipType type)
    {
        // A visible tip is never replaced here, and the curse warning needs an active curse.
        if (BG.Active || type == TipType.InjuryBuff && !IsCursed) return;
        BG.Active = true;
        _showTip = type;
        Fill(type);
    }

    public void Hide(TipType type)
    {
        if (NFController.current is null) return;
        // While the curse lasts the panel stays open; hiding the ultimate's hint then only swaps
        // in the warning.
        if (!IsCursed) BG.Active = false;
        else if (type == TipType.BigSkill && _showTip == TipType.BigSkill) Fill(TipType.InjuryBuff);
    }

    void Fill(TipType type)
    {
        InjuryIcon.Active = type == TipType.InjuryBuff;
        TipContent.Text = Language.Get(type == TipType.BigSkill ? LanguageValueType.开启大招滑动屏幕造成伤害 : LanguageValueType.受到反伤诅咒请谨慎攻击);
    }
}
