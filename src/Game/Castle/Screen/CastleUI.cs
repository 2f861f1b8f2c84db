/*
 * Shows the castle's level and carries out the upgrade to the next one. Load lists the parts in
 * use, and _UpdateUI fills in values, materials and the button from the player's current data. A
 * click on the button goes through _CastleLevelUp, which books the upgrade in its callback and
 * opens the level-up panel; closing that panel leads to AfterLevelUp, which refreshes everything.
 */
namespace Keepfall.Game;

/// <summary>The castle's level with its values now and next, the parts in use, and the level-up.</summary>
public sealed class CastleUI : Component
{
    const int FewestTiles = 10;

    public CastleUpGradeMaterialItem castleUpGradeMaterialItem = null!;
    public InstallPartItem installPartItem = null!;
    public SceneObject castleUpGradeMaterials = null!, installPartContent = null!, upGradeFxParent = null!;
    public CastleStatRow materialsState = null!, attckState = null!, healthState = null!;
    public Button upGradeBut = null!;

    /// <summary>Opens the level's values.</summary>
    public Button medal = null!;

    /// <summary>Takes the button's place at the last level and in the tournament.</summary>
    public Label fixedGradeText = null!;

    public Label gradeText = null!;

    public static int castleLevel => CastleTables.ShownLevel;

    static bool isCanUpGrade => !CastleTables.InTournament && ZUserData.instance?.CastleMaterialCanUpGrade() == true;

    public void Load(IEnumerable<PlacedPart> layout)
    {
        // A part placed several times gets one tile. Lower quality comes first, and within a
        // quality the higher base price.
        var used = layout.Select(part => CastleTables.Rules.Parts[part.Id]).Distinct()
            .OrderBy(shape => shape.Quality).ThenByDescending(shape => shape.Price(0)).ToArray();
        installPartContent.ClearChildren();
        // Fills up to ten tiles: 7 kinds of part leave 3 tiles loaded with id 0.
        for (var i = 0; i < Math.Max(FewestTiles, used.Length); i++) installPartItem.CopyShown(installPartContent).Load(used.ElementAtOrDefault(i)?.Id ?? 0);
        _UpdateUI();
    }

    protected override void OnWake()
    {
        upGradeBut.AddListener(_CastleLevelUp);
        medal.AddListener(static () => ZUITool.instance?.Open<CastleLvUpPanel>()?.Load(castleLevel, CastleLvUpType.Info));
    }

    void _UpdateUI()
    {
        var level = castleLevel;
        // False in the tournament or when the table has no next level; this hides the button and
        // the next values.
        var hasNext = !CastleTables.InTournament && GamePara.castle_level.ContainsKey(level + 1);
        gradeText.Text = $"Lv:{level}";
        Show(healthState, CastleTables.Health);
        Show(attckState, CastleTables.Attack);
        Show(materialsState, CastleTables.ShownLimit);

        castleUpGradeMaterials.ClearChildren();
        // Without a next level, the materials of the current one are listed.
        foreach (var need in GamePara.GetUpGradeCastleMaterials(hasNext ? level + 1 : level))
        {
            var id = need.GetVal("id", 0);
            var held = ZUserData.instance?.GetCastleMaterial(id) ?? 0;
            castleUpGradeMaterialItem.CopyShown(castleUpGradeMaterials).Load(id, held, need.GetVal("upgrade_need_material", 0));
        }
        upGradeBut.Object.Active = hasNext;
        // The button stays visible without enough materials and answers with a message; only the
        // effect depends on them.
        upGradeFxParent.Active = isCanUpGrade;
        fixedGradeText.Text = hasNext ? "" : CastleTables.InTournament ? $"固定等级：{level}级" : "已满级";

        void Show(CastleStatRow row, Func<int, int> valueAt) => row.Show(valueAt(level), hasNext ? valueAt(level + 1) : null);
    }

    void _CastleLevelUp()
    {
        if (ZUITool.instance is not { } ui || ui.CheckMatchStateTips() || ui.CheckArenaMatchStateTips() || ZUserData.instance is not { } player) return;
        if (!isCanUpGrade)
        {
            ui.ShowMessage("材料不足");
            return;
        }
        // The player's data is updated before the check for Destroyed, so leaving the screen skips
        // only the panel and not the bookkeeping.
        player.CastleLevelUp(() =>
        {
            player.SubUpGradeCastleMaterial(castleLevel);
            // Every part has the castle's level.
            player.FlushCastleComs();
            if (Destroyed || ui.Open<CastleLvUpPanel>() is not { } panel) return;
            // castleLevel is looked up anew on each use, so the panel gets the level as it stands
            // after the callback's updates.
            panel.Load(castleLevel, CastleLvUpType.LvUp);
            panel.closeEvent += AfterLevelUp;
        });
    }

    void AfterLevelUp()
    {
        // The panel can outlive this screen.
        if (Destroyed) return;
        _UpdateUI();
        CastleWidget.instance?.UpGradeAnima();
        GamePara.CheckCastleUpgradeShare(castleLevel);
    }
}
