namespace Keepfall.Engine;

/// <summary>Heights of a font at a size, all counted from the baseline; <paramref name="Descent"/> is below it and negative.</summary>
public readonly record struct FontMetrics(float Ascent, float Descent, float LineHeight, float CapHeight);
