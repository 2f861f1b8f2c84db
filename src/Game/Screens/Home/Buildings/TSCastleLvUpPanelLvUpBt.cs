using System.Collections;
using static Keepfall.Game.MWTargetSystemContrller;

namespace Keepfall.Game;

/// <summary>The cost of a building's next level, and its button, which says why it refuses.</summary>
public sealed class TSCastleLvUpPanelLvUpBt : Component
{
    const int LacksPointsText = 229, MainTooLowText = 230;
    static readonly Color countEnoughColor = "FFEBC1".HexStringToColor(), countLackingColor = "FF3615".HexStringToColor();

    public Button button = null!;
    public Label count = null!, lvUpTip = null!, needMainBuildLvUpTip = null!;
    public SceneObject fullHit = null!, redTip = null!;

    string cantUpLevelTip = "";
    bool countEnough;

    /// <summary>Raised when the player asks for the next level and can have it.</summary>
    public event Action? SuccessFunc;

    public void Load(int level, Hashtable row, MainSystemType type)
    {
        var player = ZUserData.instance!;
        var (points, material) = NextLevelCost(type, row);
        fullHit.Active = level > 0 && material < 1;
        button.Object.Active = redTip.Active = !fullHit.Active;
        if (fullHit.Active) return;

        var needsMain = NeedsMainBuilding(type, level);
        cantUpLevelTip = needsMain ? Language.Get(MainTooLowText) : player.GetMaxWeiWang() < points ? Language.Get(LacksPointsText, points) : "";
        needMainBuildLvUpTip.Text = needsMain ? MainLevelHint(type, level) : cantUpLevelTip;
        countEnough = player.GetUser().GetVal("build_goods", 0) >= material;
        lvUpTip.Text = level == 0 ? "解锁" : "升级";
        count.Text = level == 0 ? "免费" : material.ToString();
        count.Color = countEnough ? countEnoughColor : countLackingColor;
        redTip.Active = countEnough && cantUpLevelTip.Length == 0;
        button.Get<Image>()!.Material = redTip.Active ? null : Material.Grey;
    }

    public void ClickLvUpBt()
    {
        if (!countEnough) ZUITool.instance?.OpenNeedItemDialog(ItemId.BuildingMaterial, 1);
        else if (cantUpLevelTip.Length > 0) ZUITool.instance?.ShowMessage(cantUpLevelTip);
        else SuccessFunc?.Invoke();
    }

    static string MainLevelHint(MainSystemType type, int level) =>
        GamePara.main_systemHts.FirstOrDefault(main => GamePara.GetMainSystem_MaxChildLevel(type, main.Key) > level) is { Value: { } row } needed
            ? $"将{row.GetVal("name", "")}升级至{needed.Key}级"
            : "";
}
