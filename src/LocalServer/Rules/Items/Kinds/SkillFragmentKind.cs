namespace Keepfall.LocalServer;

/// <summary>Some tables name a skill's fragments by the skill's own id; they are kept under their item id.</summary>
sealed class SkillFragmentKind : ItemKind
{
    public override bool Covers(int item, PrizeType type) => type == PrizeType.skill && item < Prize.SkillCards;

    public override int Count(Player player, int item) => base.Count(player, Prize.SkillCards + item);

    public override Prizes Give(Player player, int item, int count) => base.Give(player, Prize.SkillCards + item, count);

    public override void Take(Player player, int item, int count) => base.Take(player, Prize.SkillCards + item, count);
}
