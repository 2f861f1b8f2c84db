using System.Text.Json.Serialization;

namespace Keepfall.LocalServer;

/// <summary>Marks saved dates that are read as they are, such as when something ends; see <see cref="PastDates"/>.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class MayLieAheadAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type typeToConvert) =>
        (JsonConverter)Activator.CreateInstance(typeof(PastDates.Unchanged<>).MakeGenericType(typeToConvert))!;
}
