using System.Globalization;

namespace Keepfall.Game;

/// <summary>The tags of a skill's "assistdata". Flags are on at 1; lengths are world units.</summary>
public sealed partial class NFSkillTips
{
    /// <summary>The hardness that the path can penetrate before it stops. At 0 fans don't look for obstacles.</summary>
    public const string PENETRATION = "PT[";

    /// <summary>Flag: the preview has <see cref="canPenetrationColor"/> instead of <see cref="cantPenetrationColor"/>.</summary>
    public const string CANPENETRATION = "CPT[";

    /// <summary>The radius of the markers where the paths stop; 0 shows none.</summary>
    public const string BOOMRANGE = "BMR[";

    /// <summary>Flags: castle struts, and tops that units stand on, don't count as obstacles.</summary>
    public const string IGNORESTAGESTRUT = "ISS[", IGNORESTAGETOP = "IST[";

    /// <summary>Flags: tops that units stand on, heroes and servants stop the path whatever it can penetrate.</summary>
    public const string STOPATSTAGETOP = "SAST[", STOPATROLE = "SAR[", STOPATSERVANT = "SAS[";

    /// <summary>Flag: crossed parts don't pulse.</summary>
    public const string IGNOREALLHARM = "IAH[";

    /// <summary>The radius with which a straight line looks for obstacles.</summary>
    public const string CIRCLECHECKPENETRATE = "CCP[";

    public const string STARTWIDTH = "SW[", ENDWIDTH = "EW[";

    /// <summary>X runs along the hero's facing.</summary>
    public const string STARTOFFSETX = "SOX[", STARTOFFSETY = "SOY[", ENDOFFSETX = "EOX[", ENDOFFSETY = "EOY[";

    /// <summary>Degrees by which a straight line is turned.</summary>
    public const string ANGEL = "ANG[";

    /// <summary>The length of a straight line; without it the line crosses the whole field.</summary>
    public const string REACH = "RCH[";

    /// <summary>Flag: a straight line ends at the aimed point.</summary>
    public const string STOPATTARGET = "SAT[";

    /// <summary>An end relative to the start, in place of the aimed point.</summary>
    public const string FIXEDTARGETPOSX = "FTPX[", FIXEDTARGETPOSY = "FTPY[";

    /// <summary>The world y of a thrown arc's apex, in place of its speed.</summary>
    public const string HEIGHT = "HT[";

    /// <summary>Flag: an arch's height scales with the aimed distance.</summary>
    public const string SPECIALBEZIER = "BT[";

    /// <summary>The number of steps between a fan's edges; it casts one ray more.</summary>
    public const string AVERAGESEPARATION = "AS[";

    /// <summary>The factor that a fan's angles reach at full charge.</summary>
    public const string STORAGEANGLERATE = "SGAR[";

    /// <summary>The scale of a range effect.</summary>
    public const string RANGERADIUS = "RR[";

    /// <summary>The largest and the smallest x of a range effect, for the left side.</summary>
    public const string LIMITX = "LIMX[", LIMITXS = "LIMXS[";

    /// <summary>The number after the first occurrence of a key. "PT[" also matches inside "CPT[", so rows put the shorter key first.</summary>
    public static float GetParam(string key, string data, float fallback)
    {
        var at = data.IndexOf(key, StringComparison.Ordinal);
        if (at < 0) return fallback;
        var rest = data.AsSpan(at + key.Length);
        return rest.IndexOf(']') is >= 0 and var end && float.TryParse(rest[..end], CultureInfo.InvariantCulture, out var value) ? value : fallback;
    }
}
