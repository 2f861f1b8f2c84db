namespace Keepfall.LocalServer;

/// <summary>What a sensible player does with what he has: he unlocks and raises whatever he can, and saves nothing that he doesn't need soon.</summary>
static class Spending
{
    /// <summary>Cards of the deck, which he raises first.</summary>
    const int Favourites = 8;

    /// <summary>Coins are there to raise skills. Only what is so many times the price of a deal, or of ten draws, goes there.</summary>
    const int Reserve = 3;

    const int FewestToMerge = 5;

    /// <summary>The next things to do, which can all be paid together. Empty when nothing is left.</summary>
    public static List<Errand> Next(Player me)
    {
        Errand?[] purchases =
        [
            RaiseGrade(me) ?? BuyHero(me),
            RaiseCastle(me),
            RaiseBuilding(me),
            BuyDeal(me) ?? RaiseSkill(me) ?? Draw(me, ItemId.Coin, [1, 3]),
            BuyChest(me) ?? Draw(me, ItemId.Gem, [2, 4]),
            UseUniversalCards(me),
        ];
        List<Errand> all = [.. purchases.OfType<Errand>(), .. UnlockCards(me)];
        return all.Count == 0 && (Merge(me) ?? GiveOrAsk(me)) is { } rest ? [rest] : all;
    }

    static IEnumerable<Errand> UnlockCards(Player me)
    {
        var (skills, castles) = (me.Get<Skills>(), me.Get<Castles>());
        return
            from card in Enum.GetValues<CardKind>().SelectMany(Card.All)
            where card.Hero == 0 && Has(me, card.Fragment, card.Row.Int("unlock_num"))
                && !(card.Kind == CardKind.Skill ? skills.Has(card.Id) : castles.HasPart(card.Id))
            select new Errand(card.Kind == CardKind.Skill ? "UnlockSkills" : "UnlockParts", card.Id);
    }

    static Errand? RaiseGrade(Player me) =>
        NextGrade(me) is { } next && Has(me, ItemId.HeroExperience, next.Int("upexp")) && Has(me, ItemId.HeroFragment, next.Int("need_fragments"))
            ? new("UpdateRoleLevel", me.Get<Heroes>().Played) : null;

    static Errand? RaiseCastle(Player me) =>
        Tables.Get("castle_level").Find("level", me.Get<Castles>().Level + 1) is { } next
            && next.Prizes("type_goods").TrueForAll(price => Has(me, price.Item, price.Count))
            ? new("UpdateCastleLevel") : null;

    static Errand? RaiseBuilding(Player me)
    {
        var buildings = me.Get<Buildings>();
        return (
            from building in buildings.All
            where buildings.CanLevelUp(building.Key)
            orderby building.Value.Level
            select new Errand("UpdateBuildLevel", (int)building.Key, 0)).FirstOrDefault();
    }

    /// <summary>The fragments of the next grade stay.</summary>
    static Errand? BuyHero(Player me)
    {
        var heroes = me.Get<Heroes>();
        var left = me.Inventory.Count(ItemId.HeroFragment) - (NextGrade(me)?.Int("need_fragments") ?? 0);
        var hero = Heroes.All.Where(hero => !heroes.Owns(hero)).Select(static hero => (Id: hero, Price: Heroes.PriceOf(hero, HeroStateBut.UnlockType.英雄碎片)))
            .Where(hero => hero.Price <= left).OrderBy(static hero => hero.Price).FirstOrDefault();
        return hero.Id == 0 ? null : new("MakeRoleWithFragments", hero.Id, (int)HeroStateBut.UnlockType.英雄碎片);
    }

    /// <summary>The day's deals that cost coins or nothing.</summary>
    static Errand? BuyDeal(Player me)
    {
        if (!SystemUnlocks.IsOpen((int)SystemType.每日特惠, me)) return null;
        var shelves = new Shelves(me);
        return (
            from deal in shelves.On(Shelves.Deals)
            where shelves.Left(deal) > 0 && deal.Int("currency_type") == 0 && Has(me, ItemId.Coin, Reserve * deal.Int("price"))
            select new Errand("BuyShopItem", deal.Id, Shelves.Deals, 1)).FirstOrDefault();
    }

    static Errand? BuyChest(Player me)
    {
        if (!SystemUnlocks.IsOpen((int)SystemType.道具宝箱, me)) return null;
        return new Shelves(me).On(Shelves.Chests).FirstOrDefault(chest => Has(me, ItemId.Gem, chest.Int("price"))) is { } chest
            ? new("BuyShopItem", chest.Id, Shelves.Chests, 1) : null;
    }

    /// <summary>They become fragments of the lowest favourite of their quality.</summary>
    static Errand? UseUniversalCards(Player me) => (
        from card in FavouritesOf(me).Reverse()
        let count = me.Inventory.Count(ItemId.UniversalCard + card.Quality)
        where card.Hero == 0 && count > 0
        select new Errand("ExchangeSkillWithCards", card.Fragment, count)).FirstOrDefault();

    /// <summary>The highest skills that aren't at the top yet.</summary>
    static IEnumerable<Card> FavouritesOf(Player me) =>
        from skill in me.Get<Skills>().Levels.Where(static skill => skill.Value < Tables.Parameters.Int("maxSkillLv"))
            .OrderByDescending(static skill => skill.Value).Take(Favourites)
        select Card.Get(CardKind.Skill, skill.Key);

    /// <summary>The highest that he has the fragments for. Beyond his favourites only what is left over goes into them.</summary>
    static Errand? RaiseSkill(Player me)
    {
        var top = Math.Min(me.Get<Heroes>().Grade, Tables.Parameters.Int("maxSkillLv"));
        return (
            from skill in me.Get<Skills>().Levels.Where(skill => skill.Value < top).OrderByDescending(static skill => skill.Value).Index()
            let card = Card.Get(CardKind.Skill, skill.Item.Key)
            let price = Tables.Get("skilllvconfig").First(row => row.Int("lv") == skill.Item.Value && row.Int("quality") == card.Row.Int("quality"))
            where Has(me, card.Fragment, price.Int("fragment")) && Has(me, ItemId.Coin, (skill.Index < Favourites ? 1 : Reserve) * price.Int("coin"))
            select new Errand("MargeLvUp", card.Id)).FirstOrDefault();
    }

    /// <summary>Nobody needs more fragments of a part that is unlocked, or of a skill at its top level.</summary>
    static Errand? Merge(Player me)
    {
        if (!SystemUnlocks.IsOpen((int)SystemType.合成, me)) return null;
        var (parts, levels, top) = (me.Get<Castles>(), me.Get<Skills>().Levels, Tables.Parameters.Int("maxSkillLv"));
        var spare =
            from kind in Enum.GetValues<CardKind>()
            from card in Card.All(kind)
            where card.Row.Int("is_compose") == 1 && Has(me, card.Fragment, FewestToMerge)
                && (kind == CardKind.Part ? parts.HasPart(card.Id) : levels.GetValueOrDefault(card.Id) == top)
            orderby me.Inventory.Count(card.Fragment) descending
            group card by (kind, card.Row.Int("quality"));
        if (spare.Select(static same => same.Take(2).ToArray()).FirstOrDefault(static pair => pair.Length == 2) is not [var one, var other]) return null;
        var count = Math.Min(me.Inventory.Count(other.Fragment), Tables.Parameters.Int("compose_max_time"));
        return new("CheckSkillPartHeCheng", one.Kind == CardKind.Skill ? 1 : 2, $"{one.Id},{other.Id}", count);
    }

    /// <summary>Ten draws at once are cheaper. Skills and parts take turns.</summary>
    static Errand? Draw(Player me, int currency, int[] pools)
    {
        if (!SystemUnlocks.IsOpen((int)SystemType.寻宝, me)) return null;
        if (Array.Find(pools, pool => Has(me, Draws.TicketOf(pool), 1)) is > 0 and var ticket) return new("ChooseSkillPartPrize", ticket, 0, 0, 1);
        var price = Draws.Ten * Goods.Steps("choujiang_xiaohao_pve")[pools[0]];
        return Has(me, currency, currency == ItemId.Coin ? Reserve * price : price)
            ? new("ChooseSkillPartPrize", pools.MinBy(pool => me.Get<Draws>().Made.GetValueOrDefault(pool)), 1, 1, 0) : null;
    }

    /// <summary>Asks the guild for fragments of the lowest favourite, and gives those that nobody needs.</summary>
    static Errand? GiveOrAsk(Player me)
    {
        var membership = me.Get<GuildMembership>();
        if (membership.Guild is not { } guild) return null;
        var wanted = FavouritesOf(me).LastOrDefault(static card => card.Row.Int("donate", 0) == 1);
        if (wanted is not null && membership.RequestsToday < Tables.Parameters.Int("uniondonationnum") && me.Now >= membership.NextRequest
            && !guild.Requests.Exists(request => request.Member == me.Id)) return new("ApplyGuildDonation", wanted.Id);
        guild.Visit(me);
        return membership.GiftsToday < Tables.Parameters.Int("juanzengcishu_limit")
            && guild.Requests.Find(request => request.Member != me.Id && request.LeftFor(me.Id) > 0 && Has(me, request.Card.Fragment, 1)) is { } asked
            ? new("DoGuildDonation", asked.Id) : null;
    }

    static Row? NextGrade(Player me) => Tables.Get("zhanghao_level").Find("level", me.Get<Heroes>().Grade + 1);

    static bool Has(Player me, int item, int count) => me.Inventory.Count(item) >= count;
}
