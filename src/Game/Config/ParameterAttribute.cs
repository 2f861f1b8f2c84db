namespace Keepfall.Game;

/// <summary>Fills a field of <see cref="GamePara"/> from the parameter of that key, read as what the field is: see <see cref="ParameterFields"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class ParameterAttribute(string key) : Attribute
{
    public string Key => key;

    /// <summary>The value where the parameter is missing; else it is 0 or empty.</summary>
    public object? Default { get; set; }

    /// <summary>A missing parameter leaves the field as it is.</summary>
    public bool Keeps { get; set; }
}
