namespace Keepfall.LocalServer;

/// <summary>The skills that a player has unlocked. Their fragments are in the inventory.</summary>
[SavedAs("skills")]
public sealed class Skills : PlayerRecord
{
    const int VeteranLevel = 10;

    static readonly int[] starting = [20010, 20032];

    /// <summary>By skill id.</summary>
    public Dictionary<int, int> Levels { get; } = [];

    public bool Has(int skill) => Levels.ContainsKey(skill);

    public void Unlock(int skill)
    {
        var card = Card.Get(CardKind.Skill, skill);
        Refuse.If(Has(skill), "技能已经解锁");
        Refuse.If(card.Hero != 0, "专属技能随英雄和等级解锁");
        Player.Inventory.Pay(card.Fragment, card.Row.Int("unlock_num"));
        Levels[skill] = 1;
        Player.Get<Tasks>().Count(TaskEvent.Card);
        Player.Get<Tasks>().Count(TaskEvent.Skills);
    }

    public void LevelUp(int skill)
    {
        var card = Card.Get(CardKind.Skill, skill);
        Refuse.Unless(Levels.TryGetValue(skill, out var level), "技能还没有解锁");
        Refuse.If(level >= Tables.Parameters.Int("maxSkillLv"), "技能已经满级");
        Refuse.If(level >= Player.Get<Heroes>().Grade, "技能等级不能超过英雄等级");
        var price = Tables.Get("skilllvconfig").First(row => row.Int("lv") == level && row.Int("quality") == card.Quality);
        Player.Inventory.Pay([(card.Fragment, price.Int("fragment")), (ItemId.Coin, price.Int("coin"))]);
        Levels[skill] = level + 1;
        Player.Get<Tasks>().Count(TaskEvent.SkillUp);
        Player.Get<Tasks>().Count(TaskEvent.Card);
    }

    /// <summary>Unlocks the own skills of owned heroes that the grade has reached.</summary>
    public void LearnOwnSkills()
    {
        var heroes = Player.Get<Heroes>();
        foreach (var card in heroes.WornSkins.Keys.SelectMany(Card.OwnSkillsOf))
            if (card.Row.Int("unlock_level") <= heroes.Grade) Levels.TryAdd(card.Id, 1);
    }

    protected override void Begin()
    {
        foreach (var skill in Player.IsVeteran ? Card.All(CardKind.Skill).Select(card => card.Id) : starting)
            Levels[skill] = Player.IsVeteran ? VeteranLevel : 1;
        LearnOwnSkills();
    }
}
