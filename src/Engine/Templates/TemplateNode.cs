/*
 * Holds one element with its attributes and children in file order, and turns whole trees into
 * binary data and back. Write and Read must keep the same sequence: name, line, counted
 * attributes, counted children.
 */
namespace Keepfall.Engine;

/// <summary>An element of a template file, with file and line for error messages.</summary>
public sealed class TemplateNode(string name, string file, int line)
{
    public string Name => name;
    public string File => file;
    public int Line => line;
    /// <summary>
    /// At passes this list and the children on to its copy, so a change through one node shows in
    /// both.
    /// </summary>
    public List<KeyValuePair<string, string>> Attributes { get; init; } = [];
    public List<TemplateNode> Children { get; init; } = [];

    /// <summary>Elements in lower case are objects, the others components.</summary>
    public bool IsClass => char.IsUpper(name[0]);

    public string? this[string attribute]
    {
        get
        {
            // Names must match in case, and the first of several equal ones wins.
            foreach (var (key, value) in Attributes)
                if (key == attribute) return value;
            return null;
        }
    }

    /// <summary>The same element with the file and line of another.</summary>
    public TemplateNode At(TemplateNode place) => new(name, place.File, place.Line) { Attributes = Attributes, Children = Children };

    /// <summary>
    /// The file name isn't part of the binary data, so each element of the tree gets the one given
    /// here.
    /// </summary>
    public static TemplateNode Read(BinaryReader reader, string file)
    {
        var node = new TemplateNode(reader.ReadString(), file, reader.Read7BitEncodedInt());
        for (var i = reader.Read7BitEncodedInt(); i > 0; i--) node.Attributes.Add(new(reader.ReadString(), reader.ReadString()));
        for (var i = reader.Read7BitEncodedInt(); i > 0; i--) node.Children.Add(Read(reader, file));
        return node;
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(name);
        writer.Write7BitEncodedInt(line);
        writer.Write7BitEncodedInt(Attributes.Count);
        foreach (var (key, value) in Attributes)
        {
            writer.Write(key);
            writer.Write(value);
        }
        writer.Write7BitEncodedInt(Children.Count);
        foreach (var child in Children) child.Write(writer);
    }

    public override string ToString() => $"{file}({line}) <{name}>";
}
