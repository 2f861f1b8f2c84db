/*
 * Draws one hero's challenge as a tile and reports a tap with itself as the argument. Load fills
 * in what depends on the data and ends with the unselected look; SetSelect then changes only icon,
 * text and size. SetSelect reads the stored data, so Load must come first, and a chosen tile that
 * is loaded again must be selected again.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero in the list of challenges. The chosen one is larger.</summary>
public sealed class ChallengeHeroElement : Component, IPointerClick
{
    static readonly Vector2 usual = new(267, 121), chosen = new(317, 136);

    static readonly Color chosenName = ZMethodTool.RGBToColor(255, 246, 230), chosenTitle = ZMethodTool.RGBToColor(212, 236, 254);

    public RichText text_name = null!, text_title = null!, text_going = null!;
    public Image img_icon = null!, img_finish = null!;
    public SceneObject rect_lockMask = null!, game_Tip = null!;

    public event QelEvent<ChallengeHeroElement>? OnClick;

    public ChallengeHeroData data { get; private set; } = null!;

    public void Load(ChallengeHeroData challenge)
    {
        data = challenge;
        text_name.Text = GamePara.GetHeroConfig(data.roleId).GetVal("name", "");
        text_title.Text = GamePara.GetSkinTemplate(GamePara.GetRoleDefultSkinId(data.roleId)).GetVal("name", "");
        rect_lockMask.Active = !data.HeroIsUnlock;
        img_icon.Material = data.HeroIsUnlock ? null : Material.Grey;
        game_Tip.Active = data.HeroIsUnlock && ScreenServices.Player.GetHeroChallengeRed(data.roleId);
        text_going.Text = $"{data.PassedLevels}/{data.Levels.Length}";
        img_finish.Object.Active = data.PassedLevels == data.Levels.Length;
        // Reads the finish mark, so the line above must run first. With 3 of 5 levels passed an
        // unlocked hero shows the count, with 5 of 5 the mark instead.
        text_going.Object.Active = data.HeroIsUnlock && !img_finish.Object.Active;
        SetSelect(false);
    }

    public void SetSelect(bool selected)
    {
        var icon = data.clientHeroData.GetVal("icon", "");
        img_icon.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.guanqia, selected ? icon + "_1" : icon);
        (text_name.Size, text_title.Size, text_going.Size) = selected ? (32, 28, 34) : (28, 26, 30);
        (text_name.Color, text_title.Color) = selected ? (chosenName, chosenTitle) : (Color.White, Color.White);
        // Stops a change of size that is still running, so that two tweens don't pull at the same
        // tile after quick switching.
        img_icon.StopTweens();
        img_icon.Rect.Tween(Prop.Size, selected ? chosen : usual, .2f);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClick?.Invoke(this);
}
