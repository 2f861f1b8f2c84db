using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Some fragments of one skill or castle part.</summary>
public sealed record Fragments(SynthesisItem.SynthesisType Type, int Id, int Quality, int Count)
{
    bool IsSkill => Type == SynthesisItem.SynthesisType.技能;

    public Prize AsPrize() => new(IsSkill ? Prize.SkillCards + Id : Id, Count);

    public string Description => (IsSkill ? GamePara.GetSkillConfig(Id) : GamePara.GetItemConf(Id)).GetVal("describe", "");

    /// <summary>The item that their synthesis gives.</summary>
    public int ResultItem => IsSkill ? GamePara.GetSkillSynthesisQualityItemId(Id) : GamePara.GetPartSynthesisQualityItemId(Id);

    /// <summary>All that the player has and that can be given away.</summary>
    public static IEnumerable<Fragments> All =>
        Held(Player.GetUserMargeInfos()!, SynthesisItem.SynthesisType.技能, "skillid", static id => GamePara.GetSkillConfig(id))
            .Concat(Held(Player.GetCastComInfo()!, SynthesisItem.SynthesisType.组件, "comid", static id => GamePara.GetCastleParts(id)));

    /// <summary>What may go into a crucible when the other one holds <paramref name="other"/>: the same kind and quality, less what that has taken.</summary>
    public static List<Fragments> Beside(Fragments? other) =>
    [
        .. from held in All
           where other is null || held.Type == other.Type && held.Quality == other.Quality
           let left = held.Count - (held.Id == other?.Id ? other.Count : 0)
           where left > 0
           orderby held.Type, held.Quality descending, left descending
           select held with { Count = left },
    ];

    static IEnumerable<Fragments> Held(List<Hashtable> records, SynthesisItem.SynthesisType type, string key, Func<int, Hashtable?> rowOf) =>
        from record in records
        let row = rowOf(record.GetVal(key, 0))
        where row.GetVal("is_compose", false)
        select new Fragments(type, record.GetVal(key, 0), row.GetVal("quality", 0), record.GetVal("fragments", 0));
}
