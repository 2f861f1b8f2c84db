namespace Keepfall.Game;

/// <summary>Fills a field of <see cref="GamePara"/> from a parameter. <see cref="ParameterFields"/> converts the text to the field's type.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class ParameterAttribute(string key) : Attribute
{
    public string Key => key;

    /// <summary>The value when the parameter is missing. Without one it is 0 or empty.</summary>
    public object? Default { get; set; }

    /// <summary>A missing parameter leaves the field as it is.</summary>
    public bool Keeps { get; set; }
}
