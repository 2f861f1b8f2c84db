/*
 * Names the sprite folders by member: GetData lower-cases the name and searches that folder, so
 * renaming a member breaks its lookups.
 */
namespace Keepfall.Game;

public static partial class ZResTool
{
    /// <summary>The folders of the bundle "imageatlas".</summary>
    public enum AtlasType
    {
        /// <summary>
        /// Searched second, when the requested folder lacks the asset.
        /// </summary>
        global,
        skill,
        skillqualityui = 3,
        herolist,
        playerhead,
        rankicon,
        box,
        shopicon,
        title,
        frame,
        unionicon,
        toolicon,
        smalltoolicon,
        /// <summary>
        /// Skips from 13 to 18; members below count on from here, so inserting one shifts the rest.
        /// </summary>
        activitybg = 18,
        skilltypeicon,
        ncicon,
        guanqia,
        smallgq,
        heroname,
        jbsbox,
        fightbg,
        bigskilltip,
        juexingtip,
        shoptipicon,
        targetsystem,
        bigmap,
        pedestal_skin,
        chatemoji,
        ranktitle,
        danframe,
        kinghonor,
        seasoncount,
        stettlement_text,
        delayima,
        system_unlock,
    }
}
