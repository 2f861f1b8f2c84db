/*
 * Shows the damage of one side as rows below the level and picture of its leader. LoadSkills and
 * LoadMonsters set these two, then pass the damage by id to Fill, with a callback that calls the
 * matching loader of a row. Fill adds up the total that the bars are measured against.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>One side's damage in a fight, under the picture and the level of who leads it.</summary>
public sealed class NewPveDamageInfoList : Component
{
    public NewPveDamageInfoItem damageInfoItem = null!;
    public Image head = null!;
    public Label level = null!;
    public SceneObject content = null!, noDamage = null!;

    public void LoadSkills(Dictionary<int, float> damage)
    {
        level.Text = $"Lv.{Player.GetHeroGrade()}";
        head.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, GamePara.GetHead(Player.CurrentFormationId));
        Fill(damage, static (row, skill, value, all) => row.LoadSkill(skill, value, all));
    }

    public void LoadMonsters(Dictionary<int, float> damage, NewPveData fight)
    {
        level.Text = $"Lv.{fight.level}";
        if (fight.showMonsterIds is [var first, ..] && GamePara.pveMonster.GetValueOrDefault(first) is { } row) head.Sprite = NewPveDamageInfoItem.HeadOf(row);
        // Entries can share an ID, on which ToDictionary would throw, so the first one's level
        // counts for all of them.
        var waves = fight.monsterDatas.DistinctBy(static wave => wave.ID).ToDictionary(static wave => wave.ID, static wave => wave.lv);
        // Whom a monster has called isn't listed. Stages bring theirs without waves.
        if (waves.Count > 0) damage = damage.Where(one => waves.ContainsKey(one.Key)).ToDictionary();
        // In a stage without waves the lookup finds nothing, and each monster shows the fight's
        // own level.
        Fill(damage, (row, monster, value, all) => row.LoadMonster(monster, waves.GetValueOrDefault(monster, fight.level), value, all));
    }

    void Fill(Dictionary<int, float> damage, Action<NewPveDamageInfoItem, int, float, float> load)
    {
        noDamage.Active = damage.Count == 0;
        // Healing is negative and stays out of the total: 100, 50 and -30 add up to 150, for bars
        // of 2/3, 1/3 and 0.
        var all = damage.Values.Where(static value => value > 0).Sum();
        foreach (var (row, (id, value)) in content.Fill(damageInfoItem, damage)) load(row, id, value, all);
    }
}
