using System.Text.Json;
using System.Text.Json.Serialization;

namespace Keepfall.LocalServer;

/// <summary>
/// Pulls saved dates that lie in the future back to now. They come from a clock that was wrong, and whatever waits for the next day or hour would
/// wait until then. Those of the next two days stay, so that a clock set forth and back pays no day twice. A date that may lie ahead is marked
/// <see cref="MayLieAheadAttribute"/>.
/// </summary>
static class PastDates
{
    /// <summary>The time of the running transaction.</summary>
    [ThreadStatic] static DateTimeOffset now;

    public static readonly JsonConverter Days = new PastDays(), Times = new PastTimes();

    public static void Begin(DateTimeOffset time) => now = time;

    /// <summary>What lies further ahead comes from a wrong clock.</summary>
    public static DateTimeOffset Latest(DateTimeOffset now) => now.AddDays(2);

    static DateTimeOffset Pull(DateTimeOffset time) => time > Latest(now) ? now : time;

    sealed class PastDays : JsonConverter<DateOnly>
    {
        public override DateOnly Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var day = JsonSerializer.Deserialize<DateOnly>(ref reader);
            // East of Greenwich the first of all days, which stands for none, began before there is any time.
            return day > DateOnly.FromDateTime(Latest(now).DateTime) ? DateOnly.FromDateTime(now.DateTime) : day;
        }

        public override void Write(Utf8JsonWriter writer, DateOnly value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value);
    }

    sealed class PastTimes : JsonConverter<DateTimeOffset>
    {
        /// <summary>Earlier versions saved some as Unix seconds.</summary>
        public override DateTimeOffset Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => Pull(
            reader.TokenType != JsonTokenType.Number ? TimeIn(reader)
            : reader.GetInt64() is > 0 and var seconds ? DateTimeOffset.FromUnixTimeSeconds(seconds).ToOffset(now.Offset) : default);

        public override void Write(Utf8JsonWriter writer, DateTimeOffset value, JsonSerializerOptions options) => writer.WriteStringValue(value);

        /// <summary>
        /// Earlier versions saved the first of all times, which stands for none, without a zone. East of Greenwich it began before there is any time.
        /// </summary>
        static DateTimeOffset TimeIn(Utf8JsonReader reader) =>
            !reader.TryGetDateTimeOffset(out var time) && reader.TryGetDateTime(out var reading) && reading == default ? time : reader.GetDateTimeOffset();
    }

    internal sealed class PastSeconds : JsonConverter<long>
    {
        public override long Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var time = reader.GetInt64();
            return Pull(DateTimeOffset.FromUnixTimeSeconds(time)) == now ? now.ToUnixTimeSeconds() : time;
        }

        public override void Write(Utf8JsonWriter writer, long value, JsonSerializerOptions options) => writer.WriteNumberValue(value);
    }

    internal sealed class Unchanged<T> : JsonConverter<T>
    {
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => JsonSerializer.Deserialize<T>(ref reader);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value);
    }
}
