/*
 * Lists the skills, castle parts and other cards a player holds, and passes unlocks and level-ups
 * on to his Skills and Castles. The skill and part lists share Held, which picks the cards and
 * works out their status, while each caller supplies the shape of the row. A card with neither an
 * unlock nor fragments gets no row.
 */
namespace Keepfall.LocalServer;

/// <summary>Collecting skills and castle parts.</summary>
static class CardCalls
{
    /// <summary>The "status" of a card.</summary>
    const int FragmentsOnly = 0, Unlocked = 2;

    [Call]
    static object GetUserMargeInfos(Player player)
    {
        // A skill counts as unlocked if it has a key here. One with fragments only is listed with
        // level 0.
        var levels = player.Get<Skills>().Levels;
        var infos = Held(player, CardKind.Skill, levels,
            (id, status, fragments) => new { skillid = id, skilllv = levels.GetValueOrDefault(id), status, fragments });
        return new { unlocks = levels.Keys, infos };
    }

    [Call]
    static object GetComInfo(Player player)
    {
        var castles = player.Get<Castles>();
        return new { unlocks = castles.PartSkins.Keys, infos = Held(player, CardKind.Part, castles.PartSkins, Info) };

        // Each part reports the castle's level. A part that isn't unlocked has no skin entry and
        // shows the "init_skin" of its table row.
        object Info(int id, int status, int fragments) => new
        {
            comid = id,
            comlv = castles.Level,
            skin = castles.PartSkins.GetValueOrDefault(id, Card.Get(CardKind.Part, id).Row.Int("init_skin")),
            status,
            fragments,
        };
    }

    [Call]
    static object GetUserRoleSkills(Player player) => player.Inventory.HeldRows(PrizeType.exclusive_skill_card);

    [Call]
    static object GetUserShiftCards(Player player) => player.Inventory.HeldRows(PrizeType.purpose_card);

    [Call]
    static void UnlockSkills(Player player, int skill) => player.Get<Skills>().Unlock(skill);

    [Call]
    static void MargeLvUp(Player player, int skill) => player.Get<Skills>().LevelUp(skill);

    [Call]
    static object UnlockParts(Player player, int part)
    {
        player.Get<Castles>().UnlockPart(part);
        return new { comid = part, status = Unlocked, fragments = player.Inventory.Count(part) };
    }

    /// <summary>Turns universal cards into fragments of an unlocked skill of their quality.</summary>
    [Call]
    static void ExchangeSkillWithCards(Player player, int fragment, int count)
    {
        var card = Card.OfFragment(fragment);
        // Both checks come before the payment. Without this one, zero or a negative count would
        // reach Pay and Grant.
        Refuse.Unless(count > 0, "兑换数量不对");
        Refuse.Unless(card.Hero == 0 && player.Get<Skills>().Has(card.Id), "万能卡只能兑换已解锁的通用技能");
        // The universal cards' ids follow the quality: quality 3 is paid with the base id plus 3.
        // Paying comes first, so nothing is granted if it throws.
        player.Inventory.Pay(ItemId.UniversalCard + card.Quality, count);
        player.Inventory.Grant(card.Fragment, count);
    }

    /// <summary>A row for each card that is unlocked or has fragments, made from its id, status and fragments.</summary>
    static IEnumerable<object> Held(Player player, CardKind kind, Dictionary<int, int> unlocked, Func<int, int, int, object> row) =>
        from card in Card.All(kind)
        let fragments = player.Inventory.Count(card.Fragment)
        where fragments > 0 || unlocked.ContainsKey(card.Id)
        select row(card.Id, unlocked.ContainsKey(card.Id) ? Unlocked : FragmentsOnly, fragments);
}
