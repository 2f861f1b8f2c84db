/*
 * Shows the record of the player's guild on its labels, emblem and experience bar. OnWake wires
 * the buttons once, while each Load reads the record again and redraws from it. A subclass that
 * overrides Load must call the base first, because that is what fills userUnionFormation. The two
 * static helpers take any guild's record, and UnionInfoDialog uses them for other guilds.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The player's guild on its tapestry: emblem, name, level, points and members.</summary>
public abstract class UnionInfoBase : Component
{
    const int Emblem = 442, Points = 443, Members = 445, Level = 447, Experience = 448;

    public Image unionIcon = null!;
    public Slider expSlider = null!;
    public Label unionNameText = null!, unionRankNumberText = null!, unionLevelNumberText = null!, memberNumberText = null!, unionExpText = null!;

    /// <summary>Only for the leader.</summary>
    public Button editBt = null!;

    /// <summary>These explain what they show.</summary>
    public Button emblemInfo = null!, rankInfo = null!, memberInfo = null!, levelInfo = null!, expInfo = null!;

    protected Hashtable userUnionFormation { get; private set; } = [];

    public virtual void Load()
    {
        // Without a record an empty table stands in, so the reads below fall back to level 1, no
        // experience and no points.
        userUnionFormation = Player.GetUnionFormation() ?? [];
        var (level, exp) = (userUnionFormation.GetVal("level", 1), userUnionFormation.GetVal("exp", 0));
        unionIcon.Sprite = EmblemOf(userUnionFormation);
        unionNameText.Text = ResidentMark.NameOfGuild(Player.unionId, userUnionFormation.GetVal("name", ""));
        // Also written to GamePara, so loading this view changes a value that is shared beyond it.
        GamePara.unionRankNumber = userUnionFormation.GetVal("weiwang", 0);
        unionRankNumberText.Text = GamePara.unionRankNumber.ToString();
        unionLevelNumberText.Text = "Lv." + level;
        memberNumberText.Text = $"{Player.GetUnionMembers().Count}/{MostMembers(userUnionFormation)}";
        // The experience needed lies in the entry of the next level: at level 4, entry 5 is read.
        // No such entry means the top level, shown as a full bar. The cast to float below keeps 30
        // of 120 at 0.25 instead of 0.
        var next = GamePara.UNION_CONFIG.GetValueOrDefault(level + 1)?.GetVal("upexp", 0);
        expSlider.Value = next is null ? 1 : exp / (float)next;
        unionExpText.Text = next is null ? "已满级" : $"{exp}/{next}";
        // Position 0 is the leader. A missing position counts as 2, and missing user data compares
        // as false, so both hide the button.
        editBt.Object.Active = Player.userUnionData?.GetVal("position", 2) == 0;
    }

    /// <summary>The emblem of a guild's record.</summary>
    public static Sprite? EmblemOf(Hashtable? guild) =>
        ZResTool.GetSprite(ZResTool.AtlasType.unionicon, guild.GetVal("icon", "") is { Length: > 0 } icon ? icon : "默认", canNull: true);

    /// <summary>How many members a guild may have at its level.</summary>
    public static int MostMembers(Hashtable? guild) => GamePara.UNION_CONFIG.GetValueOrDefault(guild.GetVal("level", 1)).GetVal("maxmember", 0);

    protected override void OnWake()
    {
        editBt.Clicked += () => NewUnionEditDialog.Open(isNew: false);
        foreach (var (button, text) in new[] { (emblemInfo, Emblem), (rankInfo, Points), (memberInfo, Members), (levelInfo, Level), (expInfo, Experience) })
            button.AddToolDialogClick(text);
    }
}
