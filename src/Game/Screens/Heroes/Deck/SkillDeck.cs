namespace Keepfall.Game;

/// <summary>A deck being edited: the legend slot, three main slots and six merge slots, with 0 for an empty one.</summary>
/// <param name="openMain">How many main slots the hero grade has opened.</param>
/// <param name="openMerge">The same for merge slots.</param>
public sealed class SkillDeck(string? formation, int openMain = 3, int openMerge = 6)
{
    public const int LegendSlot = 0, FirstMain = 1, FirstMerge = 4, Slots = 10;

    /// <summary>The skill that stands for an empty slot in a fight.</summary>
    const int Blank = 10000;

    readonly int[] ids = [.. Read(formation).Select((skill, slot) => IsOpen(slot, openMain, openMerge) ? skill : 0)];

    public IReadOnlyList<int> Ids => ids;

    public static SkillType KindOf(int slot) => slot == LegendSlot ? SkillType.Legend : slot < FirstMerge ? SkillType.Orignal : SkillType.Common;

    /// <summary>The hero grade that opens a main or merge slot.</summary>
    public static int GradeThatOpens(int slot) => KindOf(slot) switch
    {
        SkillType.Orignal => GamePara.GetMainSkillSlotLevel(slot - FirstMain),
        SkillType.Common => GamePara.GetSkillSlotLevel(slot - FirstMerge),
        _ => 0,
    };

    public bool IsOpen(int slot) => IsOpen(slot, openMain, openMerge);

    /// <summary>Replaces the slot's skill. One dropped on an empty slot goes to the first empty one instead, so that no gap opens.</summary>
    /// <returns>The slot that it went to.</returns>
    public int Equip(int skill, int slot)
    {
        if (slot != LegendSlot && ids[slot] == 0) slot = OpenSlots().First(open => ids[open] == 0);
        ids[slot] = skill;
        return slot;
    }

    public void Swap(int one, int other) => (ids[one], ids[other]) = (ids[other], ids[one]);

    /// <summary>Empties a slot and moves the later skills up. False for the last skill beside the legend, which stays.</summary>
    public bool Unequip(int slot)
    {
        if (slot != LegendSlot && OpenSlots().Count(open => ids[open] != 0) < 2) return false;
        ids[slot] = 0;
        if (slot == LegendSlot) return true;
        var rest = new Queue<int>(OpenSlots().Select(open => ids[open]).Where(static skill => skill != 0));
        foreach (var open in OpenSlots()) ids[open] = rest.TryDequeue(out var skill) ? skill : 0;
        return true;
    }

    /// <summary>The form that the server stores: the first four slots always, the merge slots up to the first empty one.</summary>
    public override string ToString() => string.Join(',', ids.TakeWhile(static (skill, slot) => slot < FirstMerge || skill != 0));

    /// <summary>Whether a stored formation holds the same skills in the same slots.</summary>
    public bool Matches(string? stored) => stored is not null && ids.AsSpan().SequenceEqual(Read(stored));

    static bool IsOpen(int slot, int main, int merge) => slot < FirstMerge ? slot <= main : slot - FirstMerge < merge;

    static int[] Read(string? formation)
    {
        var stored = ZMethodTool.Split(formation, ',', 0);
        return [.. Enumerable.Range(0, Slots).Select(slot => stored.ElementAtOrDefault(slot) is var skill and not Blank ? skill : 0)];
    }

    /// <summary>The open main and merge slots.</summary>
    IEnumerable<int> OpenSlots() => Enumerable.Range(FirstMain, Slots - FirstMain).Where(IsOpen);
}
