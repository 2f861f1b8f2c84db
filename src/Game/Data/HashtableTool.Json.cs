using System.Collections;
using System.Runtime.InteropServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Keepfall.Game;

public static partial class HashtableTool
{
    static readonly JsonSerializerOptions jsonOptions = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new JsonFloat(), new JsonNullMarker() },
    };

    /// <summary>A JSON object as a table. Whatever is wrong with the text is logged and gives null.</summary>
    public static Hashtable? JsonToHashtable(string json) => ReadJson<Hashtable>(json);

    /// <summary>The same for what a stranger has sent. Nonsense is no error of the program, and isn't logged: he may send it without end.</summary>
    public static Hashtable? ReadQuestion(string json) => ReadJson<Hashtable>(json, isLogged: false);

    /// <summary>Any JSON value as a table, an array of values, a text, a number or a bool.</summary>
    public static object? JsonToObject(string json) => ReadJson<object>(json);

    /// <summary>The tables among the elements of a JSON array or the members of a JSON object.</summary>
    public static List<Hashtable>? JsonToListHt(string json) => ReadJson<object>(json) switch
    {
        object[] values => [.. values.OfType<Hashtable>()],
        Hashtable members => [.. members.Values.OfType<Hashtable>()],
        _ => null,
    };

    /// <summary>A new record with the fields that the text names.</summary>
    public static T? JsonToObj<T>(string json) => JsonSerializer.Deserialize<T>(json, jsonOptions);

    public static string ToCompactJson(object? value) => JsonSerializer.Serialize(value, jsonOptions);

    /// <summary>A number of a JSON document. Anything else is logged and gives 0.</summary>
    public static float GetFloat(JsonElement jsonData)
    {
        var isNumber = jsonData.ValueKind == JsonValueKind.Number;
        var isInt = isNumber && jsonData.TryGetInt32(out _);
        var isFloat = isNumber && HasFraction(jsonData);
        if (isInt || isFloat)
            return (float)jsonData.GetDouble();
        var isText = jsonData.ValueKind == JsonValueKind.String;
        var isArray = jsonData.ValueKind == JsonValueKind.Array;
        var isBool = jsonData.ValueKind is JsonValueKind.True or JsonValueKind.False;
        var isLong = isNumber && jsonData.TryGetInt64(out _);
        Log.Error($"未处理的类型:{jsonData}|{isInt}|{isFloat}|{isText}|{isArray}|{isBool}|{isLong}");
        return 0;
    }

    static T? ReadJson<T>(string json, bool isLogged = true) where T : class
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            return (T?)ReadJsonData(document.RootElement);
        }
        catch (Exception e)
        {
            if (isLogged) Log.Error(e.ToString());
            return null;
        }
    }

    static object? ReadJsonData(JsonElement node)
    {
        switch (node.ValueKind)
        {
            case JsonValueKind.Null:
                return null;
            case JsonValueKind.String:
                return node.GetString();
            case JsonValueKind.True or JsonValueKind.False:
                return Boxes.Of(node.GetBoolean());
            case JsonValueKind.Number when node.TryGetInt32(out var number):
                return Boxes.Of(number);
            case JsonValueKind.Number when HasFraction(node):
                return (float)node.GetDouble();
            case JsonValueKind.Array:
                var values = new object?[node.GetArrayLength()];
                var index = 0;
                foreach (var element in node.EnumerateArray())
                    values[index++] = ReadJsonData(element);
                return values;
            case JsonValueKind.Object:
                var table = new Hashtable(node.GetPropertyCount());
                foreach (var member in node.EnumerateObject())
                    table[member.Name] = ReadJsonData(member.Value);
                return table;
            default:
                throw new JsonException("未处理的类型:" + node.GetRawText());
        }
    }

    /// <summary>Whether a number is written with a fraction or an exponent.</summary>
    static bool HasFraction(JsonElement number) => JsonMarshal.GetRawUtf8Value(number).ContainsAny(".eE"u8);

    /// <summary>Floats stand in JSON as the 64-bit numbers that all readers know.</summary>
    sealed class JsonFloat : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => (float)reader.GetDouble();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) => writer.WriteNumberValue((double)value);
    }

    sealed class JsonNullMarker : JsonConverter<DBNull>
    {
        public override DBNull Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => DBNull.Value;

        public override void Write(Utf8JsonWriter writer, DBNull value, JsonSerializerOptions options) => writer.WriteNullValue();
    }
}
