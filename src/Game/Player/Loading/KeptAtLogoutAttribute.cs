namespace Keepfall.Game;

/// <summary>Marks a field of <see cref="ZUserData"/> that belongs to the device or the run. A logout resets every other field. For static fields of other
/// classes there is <see cref="OfPlayerAttribute"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class KeptAtLogoutAttribute : Attribute;
