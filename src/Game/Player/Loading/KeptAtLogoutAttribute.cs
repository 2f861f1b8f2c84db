namespace Keepfall.Game;

/// <summary>Marks a field of <see cref="ZUserData"/> that belongs to the device or the run. A logout resets every other field.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class KeptAtLogoutAttribute : Attribute;
