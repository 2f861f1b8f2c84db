using System.Collections;

namespace Keepfall.Game;

/// <summary>By what rules a skill or unit grows with its level.</summary>
/// <param name="id">The skill's or unit's.</param>
/// <param name="rates">The row of values that grow by a rate.</param>
/// <param name="converts">The rows of values that are set for a level.</param>
/// <param name="factors">The factor of each level, from element 1 on.</param>
/// <param name="start">The row of values that begin otherwise.</param>
public sealed class NFLvUpInfo(string id, Hashtable? rates, List<Hashtable>? converts, List<float>? factors, Hashtable? start)
{
    public string ID => id;

    public Hashtable? Rates => rates;

    public List<Hashtable>? Converts => converts;

    public List<float>? Factors => factors;

    public Hashtable? Start => start;
}
