/*
 * Fills one skin's entry from its row, greys it while locked, and raises it when selected. Load
 * stores the id that a click passes to HeroWidget.
 */
using System.Collections;

namespace Keepfall.Game;

public sealed class HeroSkinItem : Component
{
    const float _selectY = 19;

    public HeroCard SkinIcon = null!;
    public UiRect SkinGroup = null!;
    public SceneObject HeroSkinSelectBox = null!;

    public int _skinId { get; private set; }

    public void Load(Hashtable skin, bool isSelect)
    {
        _skinId = skin.GetVal("id", 0);
        SkinIcon.Show(_skinId, skin.GetVal("name", ""), skin.GetVal("is_unlock", false));
        HeroSkinSelectBox.Active = isSelect;
        // Stops a move still under way, so that two tweens don't pull at the height at once.
        SkinGroup.StopTweens();
        SkinGroup.Tween(Prop.AnchoredY, isSelect ? _selectY : 0, .2f);
    }

    protected override void OnWake() => Get<Button>()!.AddListener(() => HeroWidget.instance?.SwitchHeroSkinItem(_skinId));
}
