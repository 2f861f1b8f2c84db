using System.Collections;

namespace Keepfall.Game;

/// <summary>The skill slots of each hero grade: "slot" counts the normal ones, "skill_pos" those for main skills.</summary>
public static partial class GamePara
{
    /// <summary>By slot, its place on the screen.</summary>
    static readonly int[] slotPlaces = [1, 0, 2, 4, 3];

    public static int GetGradeSkillSlotCount(int heroGrade) => SlotCount(zhangHaoLevelConfig[heroGrade]);

    /// <summary>The grade that opens a slot; 0 when none does.</summary>
    public static int GetSkillSlotUnlockGrade(int slotId) => Level(zhangHaoLevelConfig.Values.FirstOrDefault(grade => SlotCount(grade) == slotId));

    public static bool SlotIsUnlock(int slotId) => (ZUserData.instance?.GetHeroGrade() ?? 0) >= GetSkillSlotUnlockGrade(slotId);

    /// <summary>The first grade with a slot of that index, or 0.</summary>
    public static int GetSkillSlotLevel(int index) => FirstGrade("slot", index + 1);

    public static int GetMainSkillSlotLevel(int index) => FirstGrade("skill_pos", index + 1);

    public static int GetSkillIndex(int index) => index >= 0 && index < slotPlaces.Length ? slotPlaces[index] : slotPlaces.Length;

    static int FirstGrade(string column, int count) => Level(zhangHaoLevelConfig.Values.Where(grade => grade.GetVal(column, 0) >= count).MinBy(Level));

    static int SlotCount(Hashtable grade) => grade.GetVal("slot", 0) + grade.GetVal("skill_pos", 0);

    static int Level(Hashtable? row) => row.GetVal("level", 0);
}
