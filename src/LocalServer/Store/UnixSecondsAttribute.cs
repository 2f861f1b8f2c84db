using System.Text.Json.Serialization;

namespace Keepfall.LocalServer;

/// <summary>Marks a saved number as a moment that has been, which a wrong clock may have put into the future; see <see cref="PastDates"/>.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class UnixSecondsAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type typeToConvert) => new PastDates.PastSeconds();
}
