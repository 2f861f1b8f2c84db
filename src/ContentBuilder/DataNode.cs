using System.Collections;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A value of a JSON file with its line. Reading it as another type than it has throws a <see cref="ContentException"/> with that line.</summary>
public sealed class DataNode
{
    readonly JsonTokenType type;
    readonly string text = "";
    readonly float number;
    readonly List<DataNode> items = [];
    readonly Dictionary<string, DataNode> members = [];

    public int Line { get; }

    /// <summary>Where it begins and ends in the file, in bytes.</summary>
    public int Start { get; }
    public int End { get; }

    /// <summary>The value as it stands in the file.</summary>
    public ReadOnlyMemory<byte> Json { get; }

    /// <summary>Allows comments and trailing commas.</summary>
    public static DataNode Parse(byte[] json)
    {
        var reader = new Utf8JsonReader(json, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        reader.Read();
        var (line, counted) = (1, 0L);
        var node = new DataNode(ref reader, json, ref line, ref counted);
        reader.Read();
        return node;
    }

    DataNode(ref Utf8JsonReader reader, ReadOnlyMemory<byte> json, ref int line, ref long counted)
    {
        Start = (int)reader.TokenStartIndex;
        line += json.Span[(int)counted..Start].Count((byte)'\n');
        counted = Start;
        Line = line;
        type = reader.TokenType;
        switch (type)
        {
            case JsonTokenType.StartArray:
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                    items.Add(new DataNode(ref reader, json, ref line, ref counted));
                break;
            case JsonTokenType.StartObject:
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var name = reader.GetString()!;
                    reader.Read();
                    var value = new DataNode(ref reader, json, ref line, ref counted);
                    if (!members.TryAdd(name, value)) throw new ContentException($"\"{name}\" is there twice", value.Line);
                }
                break;
            case JsonTokenType.String:
                text = reader.GetString()!;
                break;
            case JsonTokenType.Number:
                number = reader.GetSingle();
                break;
        }
        End = (int)reader.BytesConsumed;
        Json = json[Start..End];
    }

    public bool IsNull => type == JsonTokenType.Null;
    public bool IsNested => type is JsonTokenType.StartArray or JsonTokenType.StartObject;
    public bool IsText => type == JsonTokenType.String;
    public bool IsList => type == JsonTokenType.StartArray;
    public string Text => IsText ? text : throw Wrong("a text");
    public bool Flag => type switch { JsonTokenType.True => true, JsonTokenType.False => false, _ => throw Wrong("true or false") };
    public float Number => type == JsonTokenType.Number ? number : throw Wrong("a number");
    public IReadOnlyList<DataNode> Items => type == JsonTokenType.StartArray ? items : throw Wrong("a list");
    public IReadOnlyDictionary<string, DataNode> Members => type == JsonTokenType.StartObject ? members : throw Wrong("an object");

    public DataNode this[string member] => Find(member) ?? throw new ContentException($"\"{member}\" is missing here", Line);

    public DataNode? Find(string member) => Members.GetValueOrDefault(member);

    /// <summary>The value in the form in which the client holds its data.</summary>
    public object? ToData()
    {
        if (IsText) return text;
        if (IsList) return items.Select(static item => item.ToData()).ToArray();
        if (!IsNested) return HashtableTool.JsonToObject(Encoding.UTF8.GetString(Json.Span));
        var table = new Hashtable(members.Count);
        foreach (var (name, value) in members) table[name] = value.ToData();
        return table;
    }

    /// <summary>An object in the form in which the client holds its data.</summary>
    public Hashtable ToTable() => ToData() as Hashtable ?? throw Wrong("an object");

    /// <summary>An array of so many numbers.</summary>
    public float[] Numbers(int count) =>
        Items.Count == count ? [.. items.Select(i => i.Number)] : throw Wrong($"a list of {count} numbers");

    /// <summary>Catches misspelt names, which would otherwise just do nothing.</summary>
    public DataNode Allow(params ReadOnlySpan<string> known)
    {
        foreach (var (name, value) in Members)
        {
            if (!known.Contains(name))
                throw new ContentException($"\"{name}\" is unknown here; known are {string.Join(", ", known)}", value.Line);
        }
        return this;
    }

    /// <summary>Reads the file anew with other texts between these bytes. The edits have the order of the file.</summary>
    public DataNode Edit(IReadOnlyList<(int Start, int End, string Text)> edits)
    {
        if (edits.Count == 0) return this;
        MemoryMarshal.TryGetArray(Json, out var whole);
        var (file, json, copied) = (whole.Array!, new MemoryStream(), 0);
        foreach (var (start, end, text) in edits)
        {
            json.Write(file, copied, start - copied);
            json.Write(Encoding.UTF8.GetBytes(text));
            copied = end;
        }
        json.Write(file, copied, file.Length - copied);
        return Parse(json.ToArray());
    }

    ContentException Wrong(string wanted) => new($"{wanted} is expected here", Line);
}
