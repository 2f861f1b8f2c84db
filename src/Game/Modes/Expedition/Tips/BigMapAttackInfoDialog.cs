using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What the player should know before he attacks: the defenders, the odds and the prizes.</summary>
public sealed class BigMapAttackInfoDialog : Component
{
    const int Hero = 83, Skill = 84, Castle = 85;
    const float SlideTime = .5f, Margin = 14;

    public Label title = null!, prizeTitle = null!, hint = null!;

    /// <summary>What only monsters have: their power, and the odds.</summary>
    public SceneObject monsterParent = null!;
    public Label enemyInfoText = null!, myRate = null!;
    public BigMapAttackPropertyItem hero = null!, skill = null!, castle = null!;

    /// <summary>What only castles have: the lord, his heroes, and what the castle makes.</summary>
    public SceneObject castleParent = null!, output = null!;
    public PersonView lord = null!;
    public Label rankNumber = null!, outputNumber = null!;
    public Image outputIcon = null!;
    public BigMapAttackDailogHeroInfo heroInfo = null!;

    public SceneObject awardParent = null!;
    public AwardTemp awardTemp = null!;

    /// <summary>Marks the last prize as one that comes only sometimes.</summary>
    public SceneObject probabilityAward = null!;

    /// <summary>The width that it takes at an edge of the screen.</summary>
    public float Room => Object.Rect.Size.X + Margin;

    /// <param name="way">The stamina for the way there.</param>
    public void Load(LatticeMapData enemy, int way)
    {
        var isCastle = enemy.latticeMapType == LatticeMapType.Castle;
        title.Text = enemy.dataHt.GetVal("name", "");
        castleParent.Active = output.Active = isCastle;
        monsterParent.Active = !isCastle;
        if (isCastle) LoadCastle(enemy);
        else LoadMonster(enemy);
        LoadPrizes(enemy, isCastle);
        hint.Text = !isCastle ? "打输也要花体力" : way == 0 ? "失败不会消耗攻城令" : $"路上体力-{way}，失败不会消耗攻城令";
    }

    /// <summary>Slides in from an edge of the screen.</summary>
    public void ShowAnim(bool left)
    {
        var rect = Object.Rect;
        var side = left ? -1 : 1;
        rect.AnchorMin = rect.AnchorMax = new(left ? 0 : 1, .5f);
        rect.SetAnchoredPosX(side * rect.Size.X);
        rect.Tween(Prop.AnchoredX, -side * (rect.Size.X / 2 + Margin), SlideTime);
    }

    /// <summary>Slides out again.</summary>
    public void CloseAnim(float seconds)
    {
        var rect = Object.Rect;
        rect.StopTweens();
        rect.Tween(Prop.AnchoredX, (rect.AnchorMin.X == 0 ? -1 : 1) * rect.Size.X, seconds);
    }

    void LoadMonster(LatticeMapData monster)
    {
        var (own, enemy) = (Player.GetTargetSystemPowerInfo2(), ZUserData.GetTargetSystemPowerInfoByData2(monster.dataHt));
        var power = monster.dataHt.GetVal("monster_zhanli", 1);
        enemyInfoText.Text = power.ToString();
        hero.Load(Language.Get(Hero), own.hero, enemy.hero);
        skill.Load(Language.Get(Skill), own.skill, enemy.skill);
        castle.Load(Language.Get(Castle), own.castle + own.parts, enemy.castle + enemy.parts);
        // In a real fight, power decides nothing.
        myRate.Text = monster.IsFought ? "实战" : $"{(int)(BigMapWidgetTools.ChanceAgainst(power) * 100)}%";
    }

    void LoadCastle(LatticeMapData enemy)
    {
        List<int> heroes = [.. BigMapWidgetTools.LordsOf(enemy)];
        lord.Load(new() { ["roleid"] = heroes.FirstOrDefault() });
        rankNumber.Text = ZUserData.GetTargetSystemPowerInfoByData2(enemy.dataHt).all.ToString();
        heroInfo.Load(heroes);
        outputIcon.Sprite = ZResTool.GetToolIcon(enemy.Yield.Item);
        outputNumber.Text = "x" + enemy.Yield.PerHour;
    }

    void LoadPrizes(LatticeMapData enemy, bool isCastle)
    {
        var isFirst = isCastle || Player.GetBigMapMonsters()?.GetValueOrDefault(enemy.id) is not { serverTime: > 0 };
        prizeTitle.Text = isCastle ? "占领奖励" : isFirst ? "首胜奖励" : "胜利奖励";
        var prizes = Prize.StrToPrizeList(enemy.dataHt.GetVal(isFirst ? "firstreward" : "reward", ""));
        var chance = Prize.StrToPrizeList(enemy.dataHt.GetVal("probability_reward", "")).Take(1).ToList();
        foreach (var (tile, prize) in awardParent.Fill(awardTemp, [.. prizes, .. chance])) tile.Load(prize);
        probabilityAward.Active = chance.Count > 0;
    }
}
