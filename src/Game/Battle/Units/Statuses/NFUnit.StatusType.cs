namespace Keepfall.Game;

public partial class NFUnit
{
    /// <summary>The statuses that buffs, skills and scripts can modify. A status's key in tables is its name in lower case.</summary>
    public enum StatusType
    {
        SPEEDRATE = 1,
        ATTACK,
        GETHARM,
        CRITRATE,

        /// <summary>Cooldown rate of all skills and the normal attack.</summary>
        SKILLCD,

        ENERGYCD,
        MAXENERGY,
        NORMALATTACKCD,
        CONTINUOUSRELEASE,
        SKILLATTACKCD,
        JUMPSPEED,
        MOVESPEED,
        MAXSPEEDRATECHANGE,
        CONTCONENERGY,
        IMMEDIATELYCOOLING,
        MARGESPEED,
        LEFTSPEEDRATE,
        RIGHTSPEEDRATE,
        SUCKBLOODRATE,
        UNITSCALE,
        GETSKILLHARM,
        ANGERRATE,
        SERVANTATTACKSPEED,
        BLINDSIZE,

        CANTATTACK = 100,
        CANTSKILL,

        /// <summary>Rooted by a debuff; <see cref="ISSELFHOLD"/> is the unit's own doing.</summary>
        ISHOLD,

        ISSELFHOLD,
        CANTCONTROL,
        BLIND,
        CANFLY,

        /// <summary>Stunned.</summary>
        VERTIGO,

        FELL,
        CANTJUMP = 110,
        FROZEN,
        CANTLEFTMOVE,
        CANTRIGHTMOVE,
        ISNODIE,
        ISRESURRECT,
        IGNOREGRAVITY,
        IGNOREIMPLUSE,

        /// <summary>Knocked into the air.</summary>
        DIAUP,

        IGNOREHARM,
        IGNORETRANSFORM,
        CANTBIGSKILL,

        /// <summary>Pauses the unit's routines.</summary>
        STOPLOGIC,

        STOPANIM,
        SPASTICITY,
        CHANGESHEEP,
        AROUSAL,
        ArmorDestroy,

        SEALSKILL = 200,
        IMMUNEDEBUFF,

        ADDITIONHARM = 202,
        SEALHPUPPERLIMIT,
        IGNORESOILDHARM,

        // Immunities: the blocked status's number plus 200.
        IGNOREVERTIGO = 307,
        IGNOREFELL = 308,
        IGNOREFROZEN = 311,
        IGNOREDIAUP = 318,
        IGNORECHANGESHEEP = 325,
    }
}
