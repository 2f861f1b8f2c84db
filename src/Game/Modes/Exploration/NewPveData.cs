namespace Keepfall.Game;

/// <summary>The level of an exploration fight, as far as the fight's units read it.</summary>
[Placeholder("exploration")]
public sealed class NewPveData
{
    /// <summary>Factors for the player's hero.</summary>
    public float attackRate = 1, hpRate = 1, energyRate = 1, cdRate = 1;

    /// <summary>Seconds that the level lasts.</summary>
    public float totalTime;

    /// <summary>The background of the level. If empty, the player's rank decides.</summary>
    public string bgName = "";

    /// <summary>The opposing heroes.</summary>
    public List<HeroData> heroDatas = [];

    public sealed class HeroData
    {
        public int heroId;

        /// <summary>Whether the two factors below apply.</summary>
        public bool fixVal;

        public float attRate = 1, hpRate = 1;
    }
}
