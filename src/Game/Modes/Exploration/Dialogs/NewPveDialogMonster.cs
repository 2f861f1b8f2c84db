/*
 * Shows a monster of the map and starts its fight or its sweeps. Load looks up the level and the
 * prizes first; if either is missing, Fail logs it, tells the player and closes, and otherwise the
 * Show methods fill the dialog. OnWake must have run before, because ShowCosts prints the sweep
 * counts that it reads and the buttons pass the same counts to Sweep. The fight and the sweeps
 * themselves are left to NewPveWidget.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A monster on the map: what is said of it, what it costs and brings. Once it was beaten it can be swept, several times at once too.</summary>
public sealed class NewPveDialogMonster : OnceDialog
{
    const int Title = 1150, RumourTitle = 1156, MostPortraits = 4;
    const string FirstPrize = "first_prize", TooStrong = "<color=#FF5656>{0}</color>";
    const string Sweeps = "扫荡 <font=\"AKROBAT-SEMIBOLD SDF\"><size=30><color=#FEFCD6>{0}</color></size></font> 次";

    public VStatusController statusController = null!;
    public NewPveAwardTemp awardTemp = null!;
    public NewPveDialogMonsterItem monsterItem = null!;
    public Label title = null!, contentTitle = null!, content = null!;
    public SceneObject monsterParent = null!, prizeParent = null!;
    public UiRect fightBut = null!;
    public Label recommendLevelText = null!, areaName = null!, levelNmae = null!;

    /// <summary>What the fight costs.</summary>
    public Label costTiLi2 = null!;

    /// <summary>How often each button sweeps, and what that costs.</summary>
    public Label costTiLi1 = null!, saoDangTiLi = null!, saoDangCount = null!, saoDangCountTiLi = null!, costTiLiRight = null!, saoDangRightTiLi = null!;

    /// <summary>The landscape behind the monster, by map.</summary>
    public Sprite[] vistas = [];
    public Image vista = null!;

    /// <summary>Where the monster stands, larger than on the map.</summary>
    public SceneObject stand = null!;

    PveMonster _data = null!;
    int _saoDangCount, _saoDangRightCount;

    public void Load(PveMonster monster)
    {
        // Set before the checks, because Fail adds it to its message.
        _data = monster;
        FadeIn();
        // Each failed check ends the chain with its own message, so level and prizes are both set
        // in the last branch only.
        if (!int.TryParse(monster.pveId, out _)) Fail("pveId不是数字:");
        else if (GamePara.pve_guanka_conf.GetValueOrDefault(monster.pveId.GetStrVal(0)) is not { } level) Fail("关卡配置不存在:");
        else if (GamePara.pve_map_prize.GetValueOrDefault(monster.prize.GetStrVal(0)) is not { } prizes) Fail("奖励配置不存在:");
        else
        {
            // A record alone isn't enough: one with a star_num of 0 counts as not beaten.
            var wasBeaten = NewPveMapData.UNLOCK_MONSTERS.Exists(record => record.GetVal("id", "") == monster.id && record.GetVal("star_num", 0) != 0);
            statusController.Apply(wasBeaten ? "_CanSaoDang" : "_CantSaoDang");
            ShowLevel(level);
            ShowCosts();
            ShowPrizes(prizes, wasBeaten);
            ShowMonster();
        }
    }

    /// <summary>Fights it. The hero walks there first, so the dialog closes.</summary>
    public void KaiZhan()
    {
        Close();
        NewPveWidget.instance?.Fight(_data);
    }

    public void SaoDang() => Sweep(1);

    public void SaoDangMoreThanOnce() => Sweep(_saoDangCount);

    public void SaoDangLeft() => Sweep(_saoDangRightCount);

    protected override void OnWake()
    {
        base.OnWake();
        (title.Text, contentTitle.Text) = (Language.Get(Title), Language.Get(RumourTitle));
        _saoDangCount = GamePara.gameConfig.GetVal("pve_saodang_num", 0);
        _saoDangRightCount = GamePara.gameConfig.GetVal("pve_saodang_num2", 0);
    }

    /// <summary>Stays open while the stamina doesn't suffice.</summary>
    void Sweep(int times) => NewPveWidget.instance?.Sweep(_data, times, Close);

    void Fail(string problem)
    {
        Log.Error(problem + _data);
        Ui.DialogOpen(problem + _data);
        Close();
    }

    void ShowLevel(Hashtable level)
    {
        (levelNmae.Text, content.Text) = (level.GetVal("guanka_name", ""), level.GetVal("stroy_text", ""));
        areaName.Text = GamePara.pve_stone_info.GetValueOrDefault(_data.godId).GetVal("name", "");
        // Only a lower grade is coloured: for a recommended 20, a hero of 19 sees it in red and
        // one of 20 sees it plain.
        var recommended = Player.GetHeroGrade() < _data.recommendLevel ? TooStrong.QelFormat(_data.recommendLevel) : $"{_data.recommendLevel}";
        recommendLevelText.Text = $"推荐等级：{recommended}级";

        List<Hashtable> monsters = [];
        foreach (var id in ZMethodTool.Split(level.GetVal("monster_icon", ""), ',', 0))
        {
            // An unknown id is logged and left out; the other portraits still appear.
            if (GamePara.pveMonster.GetValueOrDefault(id) is { } monster) monsters.Add(monster);
            else Log.Error($"怪物配置不存在:{id}");
        }
        // Sorting comes before the cut, so a boss that is listed fifth still gets one of the four
        // places. The sort is stable, so the others keep their order.
        monsters = [.. monsters.OrderByDescending(NewPveDialogMonsterItem.IsBoss).Take(MostPortraits)];
        foreach (var (portrait, monster) in monsterParent.Fill(monsterItem, monsters)) portrait.Load(monster);
    }

    void ShowCosts()
    {
        costTiLi2.Text = $"x{_data.costTiLi}";
        Show(costTiLi1, saoDangTiLi, 1);
        Show(saoDangCount, saoDangCountTiLi, _saoDangCount);
        Show(costTiLiRight, saoDangRightTiLi, _saoDangRightCount);

        // Caption and cost use the same count: at a cost of 6, five sweeps show x30.
        void Show(Label caption, Label cost, int times) => (caption.Text, cost.Text) = (Sweeps.QelFormat(times), $"x{_data.costTiLi * times}");
    }

    /// <summary>Each item once, without its count: what comes by chance stands among them.</summary>
    void ShowPrizes(Hashtable row, bool wasBeaten)
    {
        // The first victory's prizes are left out once the monster was beaten. They must stand
        // first in the list, because DistinctBy keeps the first of equal items.
        string[] columns = wasBeaten ? ["prize_str", "guding_prize"] : [FirstPrize, "prize_str", "guding_prize"];
        // An item in both first_prize and prize_str gives one tile, with IsFirst true.
        var prizes = columns
            .SelectMany(column => Prize.StrToPrizeList(row.GetVal(column, "")).Select(prize => (prize.itemId, IsFirst: column == FirstPrize)))
            .DistinctBy(static prize => prize.itemId).ToList();
        foreach (var (tile, (item, isFirst)) in prizeParent.Fill(awardTemp, prizes)) tile.Load(new Prize(item, 1), isFirst);
    }

    void ShowMonster()
    {
        // Maps count from 1 and the pictures repeat: with 3 of them, map 1 takes index 0 and map 4
        // takes index 0 again. There must be at least one.
        vista.Sprite = vistas[(NewPveMapData.MAP_ID - 1) % vistas.Length];
        // Without a figure the stand stays empty, and the rest of the dialog still works.
        if (_data.GetModel().CreateTemplate() is not { } figure) return;
        figure.SetParent(stand);
        // Set after SetParent, because the position is relative to the stand.
        figure.Transform.LocalPosition = default;
        // The strongest ones cover more cells and are drawn larger.
        Prop.Zoom.Set(figure.Transform, 1f / _data.GetModel().gridCount.X);
    }
}
