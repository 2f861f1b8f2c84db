namespace Keepfall.Game;

/// <summary>A monster, or something that it has shot, hits a unit.</summary>
/// <param name="buffId">The row of the buff that the target gets, or -1.</param>
public delegate void MonsterHit(NFHarmableUnit target, TSComponent attacker, float attack, int buffId = -1);
