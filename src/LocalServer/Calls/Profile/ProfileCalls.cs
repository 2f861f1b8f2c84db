/*
 * Shows the profile, castle and duels of a player or resident, and sets who may see or ask what.
 * GetUser and GetUserCastleData read a PublicProfile, which covers both kinds of person, and share
 * the helpers that shape the castle. AddPast writes into a table that its caller owns;
 * UserRecord.Of calls it too, so a change there reaches the player's own record as well as what
 * others see. The switches are kept in Profile, and AddPast reads two of them back.
 */
using static Keepfall.Game.FightDataStruct;

namespace Keepfall.LocalServer;

/// <summary>What players and residents show of themselves, and the switches for who may see or ask what.</summary>
static class ProfileCalls
{
    [Call]
    static Hashtable GetUser(Player player, int id)
    {
        var profile = PublicProfile.See(player, id);
        var person = profile.Person;
        // Filled alike for players and residents. The values of total_battle, mostHeroId, apply,
        // fight and account stand for a resident but are overwritten by AddPast for a player, so
        // AddPast has to run after this. Deck entries of 0 are left out of skill_infos.
        var record = new Hashtable
        {
            ["id"] = id,
            ["name"] = person.Name,
            ["head"] = person.Head,
            ["headbox"] = person.Frame,
            ["title"] = person.Title,
            ["weiwang"] = person.Points,
            ["maxweiwang"] = profile.BestPoints,
            ["win"] = profile.Wins,
            ["total_battle"] = profile.Duels,
            ["max_role_level"] = profile.Grade,
            ["max_castle_level"] = profile.CastleLevel,
            ["show_roles"] = profile.ShownHeroes.Join(','),
            ["role_num"] = profile.HeroCount,
            ["skin_num"] = profile.SkinCount,
            ["skillcount"] = profile.SkillCount,
            ["castlecount"] = profile.PartCount,
            ["mostHeroId"] = profile.FavouriteHero,
            ["skill_infos"] = profile.Deck.Where(static skill => skill != 0).Select(static skill => new { skillid = skill.ToString() }),
            ["role_info"] = new { roleid = profile.Hero, skin = profile.Skin },
            ["castledata"] = new { level = profile.CastleLevel, skin = profile.Castle.Pedestal },
            ["nowcastle"] = PartsOf(profile),
            ["castlecom_infos"] = LevelsOf(profile),
            ["apply"] = 1,
            ["fight"] = 1,
            ["account"] = $"{profile.Grade},0,0",
        };
        // Only a real player has a Player to fetch, hence the check before GetPlayer.
        if (!person.IsResident) AddPast(record, player.Realm.GetPlayer(id));
        if (Guild.OfPerson(player.Realm, id) is { } guild)
        {
            // Find is taken to succeed, because OfPerson gave this guild for the same id. The
            // members list holds just this person, and somebody without a guild gets no union key.
            var position = guild.Find(id)!.Position;
            record["union"] =
                new { guild_id = guild.Id, name = guild.Name, icon = guild.Emblem.ToString(), position, members = new[] { new { id, position } } };
        }
        return record;
    }

    /// <summary>Each duel is a list of both sides, the owner's first. Of a resident's duels, the player sees those with himself.</summary>
    [Call]
    static object GetUserFightRecords(Player player, int id)
    {
        // A resident's page is drawn from the player's own records, so the sides swap: the
        // resident is Other in them, but owns the page and goes first.
        if (Resident.Find(id) is not null)
            return player.Get<FightRecords>().All.Where(fight => fight.Other.Id == id).Select(fight => new[] { Other(fight), Own(fight) });
        return PublicProfile.RequireOpen(player, id).Get<FightRecords>().All.Select(fight => new[] { Own(fight), Other(fight) });

        object Own(FightRecords.Fight fight) => Row(player.Realm, fight, fight.Own, won: fight.Outcome == Outcome.Win);
        // The outcome is the owner's, so the other side has won when it is Loss. With an outcome
        // that is neither Win nor Loss, both rows say 0.
        object Other(FightRecords.Fight fight) => Row(player.Realm, fight, fight.Other, won: fight.Outcome == Outcome.Loss);
    }

    [Call]
    static object GetUserCastleData(Player player, int id)
    {
        // See stands before the castle is read here just as in GetUser, so both calls go by the
        // same rule on who may look.
        var profile = PublicProfile.See(player, id);
        return new { now_castle = PartsOf(profile), level = profile.CastleLevel, castle_coms = LevelsOf(profile), skin = profile.Castle.Pedestal };
    }

    [Call("isApply")]
    static void TakeRequests(Player player, int on) => player.Get<Profile>().TakesRequests = IsOn(on);

    [Call("isFight")]
    static void TakeFights(Player player, int on) => player.Get<Profile>().TakesFights = IsOn(on);

    [Call("IsOpenUserdata")]
    static void OpenProfile(Player player, int on) => player.Get<Profile>().IsOpen = IsOn(on);

    /// <param name="reasons">Such as 1,3.</param>
    [Call]
    static void SetReportAuth(Player player, int id, string reasons, string text) => player.Get<Reports>().Send(id, IdList.Parse(reasons), text);

    /// <summary>The part of a player's record that residents don't have. The player's own record has it too.</summary>
    public static void AddPast(Hashtable record, Player player)
    {
        var (profile, heroes, history) = (player.Get<Profile>(), player.Get<Heroes>(), player.Get<SeasonHistory>());
        // The row of the next grade tells what reaching it takes. There may be none, as after the
        // last grade, so next can be null.
        var next = Tables.Get("zhanghao_level").Find("level", heroes.Grade + 1);
        record["apply"] = profile.TakesRequests ? 1 : 0;
        record["fight"] = profile.TakesFights ? 1 : 0;
        // Adds up the duels of all heroes, since Heroes counts them for each hero.
        record["total_battle"] = heroes.Duels.Values.Sum();
        record["mostHeroId"] = heroes.Favourite;
        // Grade, experience held and experience needed. Grade 30 with 500 held and no row for 31
        // reads 30,500,0.
        record["account"] = $"{heroes.Grade},{player.Inventory.Count(ItemId.HeroExperience)},{next?.Int("upexp") ?? 0}";
        // The final entry of Past is taken as the last season; a player without past seasons gets
        // 0.
        record["last_season_weiwang"] = history.Past.LastOrDefault()?.Points ?? 0;
        record["season_info"] = history.All().Select(static season => new
        {
            id = season.Season,
            weiwang = season.Points,
            fight_num = season.Duels,
            fight_win_num = season.Wins,
            role_id = season.Hero,
            role_fight_num = season.WithHero.Duels,
            role_win_num = season.WithHero.Wins,
        });
        var membership = player.Get<GuildMembership>();
        record["union_donation"] = membership.Gifts;
        record["union_battle_win"] = membership.WarsWon;
        record["union_battle_score"] = membership.StarsTaken;
    }

    static object PartsOf(PublicProfile profile) => HashtableTool.JsonToListHt(profile.Castle.Parts)!;

    static object LevelsOf(PublicProfile profile) => CastleItem.ToHts(CastleItem.AllAt(profile.CastleLevel, profile.Castle.Parts));

    /// <summary>
    /// Name, hero, frame and points are those kept with the fight, while the title is looked up
    /// anew. Somebody who can't be found gets Profile.FirstTitle.
    /// </summary>
    static object Row(Realm realm, FightRecords.Fight fight, FightRecords.Side side, bool won) => new
    {
        is_win = won ? 1 : 0,
        create_time = fight.Time.ToUnixTimeSeconds(),
        userid = side.Id,
        name = side.Name,
        roleid = side.Hero,
        headbox = side.Frame,
        title = Person.Find(realm, side.Id)?.Title ?? Profile.FirstTitle,
        weiwang = side.Points,
    };

    /// <summary>
    /// Only 0 and 1 are accepted. With a 2 the exception comes before the assignment in the caller,
    /// so the switch keeps its old value.
    /// </summary>
    static bool IsOn(int value) => value is 0 or 1 ? value == 1 : throw new RefusedException("参数错误:on");
}
