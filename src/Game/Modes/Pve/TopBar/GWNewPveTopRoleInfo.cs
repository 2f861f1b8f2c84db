/*
 * Fills in the hero's name, level and portrait once, then redraws the health bar and its numbers
 * whenever the hero's health changes, until the component is destroyed.
 */
namespace Keepfall.Game;

/// <summary>The player's hero and its health.</summary>
public sealed class GWNewPveTopRoleInfo : Component
{
    const float FullWidth = 302;
    const int LongestName = 12;

    NFRole? role;

    public Image heroHpSlider = null!, heroHead = null!;
    public Label heroName = null!, heroLevel = null!, heroHpContext = null!;

    public void Load(NFRole hero)
    {
        // Must be set before the first drawing, which reads the health from here and not from its
        // argument.
        role = hero;
        heroLevel.Text = $"Lv.{hero.lv}";
        heroName.Text = StringTool.Limit(ZUserData.instance!.GetUser().GetVal("name", ""), LongestName);
        heroHead.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(hero.roleid));
        _OnHpChanged(hero.hp);
        hero.OnHPChanged += _OnHpChanged;
    }

    protected override void OnDestroy() => role?.OnHPChanged -= _OnHpChanged;

    void _OnHpChanged(float value)
    {
        // Health of 150 out of 300 gives 151 of 302; the clamp keeps the bar within its frame.
        heroHpSlider.Object.Rect.SizeDelta = heroHpSlider.Object.Rect.SizeDelta.SetX(FullWidth * Math.Clamp(role!.hp / role.maxHp, 0, 1));
        heroHpContext.Text = $"{(int)Math.Max(0, role.hp)}/{(int)role.maxHp}";
    }
}
