/*
 * Fills one row of the hero list from the hero's data and shifts its icon when selected. Load
 * stores the hero's id, and a click passes that id to HeroWidget, which is left to handle the
 * switch.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A row of the hero list.</summary>
public sealed class HeroLeftItem : Component
{
    const float SelectedShift = 35;

    public HeroCard HeroIcon = null!;
    public Label NameText = null!, stateText = null!;
    public UiRect IconGroupTrans = null!;
    public SceneObject selectedLook = null!, canUnlockDot = null!;

    public int heroId { get; private set; }

    public void Load(Hashtable hero, bool selected)
    {
        heroId = hero.GetVal("id", 0);
        var owned = hero.GetVal("is_unlock", false);
        // "And" binds tighter than "or" here: a tryout hero counts as a trial even when owned, a
        // lent one only while he isn't.
        var trial = GamePara.IsTryoutHero(heroId) || !owned && GamePara.IsLentHero(heroId);
        var usable = trial || owned;
        var skin = GamePara.GetHeroDefualtSkin(heroId);
        HeroIcon.Show(skin.GetVal("id", 0), usable ? $"Lv.{Player.GetHeroGrade()}" : "", usable);
        NameText.Text = hero.GetVal("name", "");
        canUnlockDot.Active = Player.HeroCanUnlock(heroId);
        // The first match wins, so a hero who is played says so even if he is on trial. The last
        // case reads canUnlockDot, which must be set before.
        stateText.Text = Player.HeroIsPlayed(heroId) ? "已出战"
            : trial ? "试用"
            : usable ? skin.GetVal("name", "")
            : canUnlockDot.Active ? "可解锁" : "未解锁";

        selectedLook.Active = selected;
        IconGroupTrans.StopTweens();
        IconGroupTrans.Tween(Prop.AnchoredX, selected ? SelectedShift : 0, .2f);
    }

    protected override void OnWake() => Get<Button>()!.AddListener(() => HeroWidget.instance?.SwitchHeroItem(heroId), ZSoundTool.S_Btn_TagSwitch);
}
