/*
 * Answers a client's calls about heroes from the player's Heroes component, which holds the worn
 * skins, the shared grade and the duel counts. The two listing calls give rows of the same shape:
 * GetUserRoleData runs GetAllRoles on another player, but builds the row of a resident itself. The
 * calls that change something pass their arguments on to Heroes and return nothing.
 */
namespace Keepfall.LocalServer;

/// <summary>Heroes, their grade and their skins.</summary>
static class HeroCalls
{
    /// <summary>
    /// WornSkins decides which heroes are listed. One that has no entry in Duels or Wins gets 0
    /// there.
    /// </summary>
    [Call]
    static object GetAllRoles(Player player)
    {
        var heroes = player.Get<Heroes>();
        return heroes.WornSkins.Select(hero => new
        {
            roleid = hero.Key,
            skin = hero.Value,
            level = heroes.Grade,
            total_battle = heroes.Duels.GetValueOrDefault(hero.Key),
            win = heroes.Wins.GetValueOrDefault(hero.Key),
            skills = player.Get<Decks>().Of(hero.Key).Current.Join(','),
        }).ToList();
    }

    /// <summary>The heroes of another player or of a resident.</summary>
    [Call]
    static object GetUserRoleData(Player player, int user)
    {
        // Residents are tried first, as they have no Player to read. For anybody else RequireOpen
        // has to yield the player before a hero is listed.
        if (Resident.Find(user) is not { } resident) return GetAllRoles(PublicProfile.RequireOpen(player, user));
        var hero = new
        {
            roleid = resident.Hero,
            skin = Heroes.DefaultSkinOf(resident.Hero),
            level = resident.Grade,
            total_battle = resident.Wins + resident.Losses,
            win = resident.Wins,
            skills = resident.DeckAt(resident.Grade).Join(','),
        };
        // An array of one, so that the client gets a list here as it does from GetAllRoles.
        return new[] { hero };
    }

    [Call]
    static object GetAllRoleskin(Player player) => player.Inventory.Held(PrizeType.skin).Select(skin => new { skin });

    [Call]
    static void MakeRoleWithFragments(Player player, int hero, int way) => player.Get<Heroes>().Buy(hero, (HeroStateBut.UnlockType)way);

    /// <param name="hero">The one on the screen; all heroes share the grade.</param>
    [Call]
    static void UpdateRoleLevel(Player player, int hero) => player.Get<Heroes>().RaiseGrade();

    [Call]
    static void ChangeNowFormation(Player player, int hero, int entrance) => player.Get<Heroes>().Play(hero, entrance == (int)WidgetEntranceType.锦标赛);

    [Call]
    static void UpdateRoleSkin(Player player, int hero, int skin) => player.Get<Heroes>().Wear(hero, skin);

    [Call("make_role_skin_fragments")]
    static void MakeSkin(Player player, int skin) => player.Get<Heroes>().MakeSkin(skin);

    /// <summary>Chooses the heroes that the profile shows.</summary>
    [Call]
    static void CheckUserRoles(Player player, string heroes) => player.Get<Heroes>().Show(IdList.Parse(heroes));
}
