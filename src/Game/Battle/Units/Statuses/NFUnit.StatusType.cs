namespace Keepfall.Game;

public partial class NFUnit
{
    /// <summary>What buffs, skills and scripts change about a unit for a time. In tables a status has its name in lower case.</summary>
    public enum StatusType
    {
        SPEEDRATE = 1,
        ATTACK,
        GETHARM,
        CRITRATE,

        /// <summary>Of all skills and the normal attack.</summary>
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

        /// <summary>Others hold it.</summary>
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

        /// <summary>Its routines pause.</summary>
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

        // What a unit is immune to: the state's number and 200.
        IGNOREVERTIGO = 307,
        IGNOREFELL = 308,
        IGNOREFROZEN = 311,
        IGNOREDIAUP = 318,
        IGNORECHANGESHEEP = 325,
    }
}
