/*
 * Shows one level of a hero's challenge as a card that is locked, playable or passed. A level is
 * open when its hero is unlocked and the server has a record of it. Load fills the card and
 * switches its panels. A click goes by the locked panel instead of working the state out again,
 * and either opens the dialog or only plays a sound.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The card of a level: what it teaches and pays, and whether it can be played.</summary>
public sealed class ChallengeLevelElement : Component
{
    const string Coloured = "<color=#0A89EE>{0}</color>";

    public SceneObject trans_awardP = null!, trans_locked = null!, trans_show = null!, trans_pass = null!, game_Tip = null!;
    public AwardTemp award = null!;
    public Label text_number = null!, text_condition = null!, text_locked = null!;
    public RichText text_skill = null!;
    public Image img_skill = null!, img_bg = null!;
    public Button btn_challenge = null!;

    public ChallengeLevelData data { get; private set; } = null!;

    public void Load(ChallengeLevelData level)
    {
        data = level;
        var (row, hero) = (level.clientLevelData, level.hero);
        var isOpen = hero.HeroIsUnlock && level.serverLevelData is not null;
        text_number.Text = $"{level.number}";
        // The second part is the skill that the level teaches.
        if (ZMethodTool.Split(row.GetVal("unlockset", ""), ',', 0) is [_, var taught, ..])
        {
            text_condition.Text = row.GetVal("story", "");
            img_skill.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.skill, GamePara.GetSkillConfig(taught).GetVal("icon", ""));
            text_skill.Text = "获得技能：\n" + Coloured.QelFormat(GamePara.GetSkillConfig(taught).GetVal("name", ""));
        }
        else text_condition.Text = "解锁英雄缺描述";
        // Must come after the block above, since it replaces the skill's text: while the hero is
        // locked, he is what there is to win.
        if (!hero.HeroIsUnlock) text_skill.Text = "获得英雄：\n" + Coloured.QelFormat(GamePara.GetHeroConfig(hero.roleId).GetVal("name", ""));
        foreach (var (tile, prize) in trans_awardP.Fill(award, level.Prizes())) tile.Load(prize, showCount: true);

        // For a hero with id 7 this is 7_0 once the level is passed and 7_1 before.
        img_bg.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.smallgq, $"{hero.roleId}_{(level.IsPassed ? 0 : 1)}");
        trans_locked.Active = !isOpen;
        // A locked hero is named as the reason first, even if the level has no record either.
        text_locked.Text = hero.HeroIsUnlock ? "先通过上一课" : "先得到这位英雄";
        // Exactly one of the three panels is on: a closed level shows the lock, and IsPassed
        // decides between the other two.
        trans_show.Active = isOpen && !level.IsPassed;
        trans_pass.Active = isOpen && level.IsPassed;
        game_Tip.Active = trans_show.Active;
    }

    protected override void OnWake() => btn_challenge.Clicked += ClickChallenge;

    void ClickChallenge()
    {
        if (!trans_locked.Active) Ui.Open<ChallengeDialog>()?.Load(data);
        else ZSoundTool.PlaySound("Panel_Close");
    }
}
