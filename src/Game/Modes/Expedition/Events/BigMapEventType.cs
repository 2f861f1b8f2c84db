namespace Keepfall.Game;

/// <summary>What an event on the expedition's map changes or brings.</summary>
public enum BigMapEventType
{
    /// <summary>Stamina, more or less, for each choice of the player.</summary>
    PhysicalPowerChange = 1,
    PhysicalPowerAdd,
    PhysicalPowerReduce,
    GetCoin,

    // Fragments of skills, then of castle parts.
    GetHighQualitySkill,
    GetExcellentSkill,
    GetEpicSkill,
    GetLegendSkill,
    GetHighQualityPlugin,
    GetExcellentPlugin,
    GetEpicPlugin,
    GetLegendPlugin,

    /// <summary>Power on the map, more or less, for each choice of the player.</summary>
    MilitaryPowerChange,
    MilitaryPowerAdd,
    MilitaryPowerReduce,
    GetGem,
}
