using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>A rig's file, checked and written as <see cref="RigData"/> reads it.</summary>
/// <param name="parts">The ids of the groups in each drawing, by the drawing's name.</param>
sealed class RigSource(DataNode file, IReadOnlyDictionary<string, HashSet<string?>> parts)
{
    readonly NameList bones = new("bone", file["bones"].Items.Select(bone => bone["name"].Text));
    readonly NameList slots = new("slot", file["slots"].Items.Select(slot => slot["name"].Text));
    readonly NameList attachments = new("attachment", file["attachments"].Members.Keys);
    readonly NameList animations = new("animation", file["animations"].Members.Keys);

    public void Write(AssetWriter writer)
    {
        new RigAnimations(file["animations"], bones, slots, attachments).Write(writer);
        writer.WriteArray(file["bones"].Items, (w, bone) => WriteBone(w, bone, null));
        writer.WriteArray(file["slots"].Items, WriteSlot);
        writer.WriteArray(attachments.All, (w, name) => w.Write(name));
        writer.WriteArray(MergeSkins(), WriteSkin);
        writer.WriteArray(file.Find("view")?.Members ?? new Dictionary<string, DataNode>(), (w, field) =>
        {
            w.Write(field.Key);
            w.Write(field.Value.IsText ? field.Value.Text : field.Value.Flag.ToString());
        });
    }

    void WriteBone(AssetWriter writer, DataNode bone, DataNode? own)
    {
        bone.Allow("name", "parent", "at", "rotate", "scale", "length");
        own?.Allow("at", "rotate", "scale", "length");
        var parent = bone.Find("parent") is { } name ? bones.Find(name) : -1;
        if (parent >= bones.Find(bone["name"])) throw new ContentException("a bone stands after its parent", bone.Line);

        DataNode? Value(string member) => own?.Find(member) ?? bone.Find(member);
        static Vector2 Joint(DataNode? at) => at == null ? default : RigImporter.Flip(at.Numbers(2));
        writer.Write(bone["name"].Text);
        writer.Write((short)parent);
        writer.Write(Joint(Value("at")) - (parent < 0 ? default : Joint(file["bones"].Items[parent].Find("at"))));
        writer.Write(-Value("rotate")?.Number ?? 0);
        writer.Write(Value("scale")?.Numbers(2) is [var x, var y] ? new Vector2(x, y) : Vector2.One);
        writer.Write(-Value("length")?.Number ?? 0);
    }

    void WriteSlot(AssetWriter writer, DataNode slot)
    {
        slot.Allow("name", "bone", "attachment", "color");
        writer.Write(slot["name"].Text);
        writer.Write((short)bones.Find(slot.Find("bone") ?? slot["name"]));
        writer.Write((short)attachments.FindOrNone(slot.Find("attachment") ?? slot["name"]));
    }

    /// <summary>A skin made "from" another takes over the entries that it lacks.</summary>
    List<(string Name, int Line, Dictionary<string, DataNode> Entries)> MergeSkins()
    {
        var skins = new List<(string Name, int Line, Dictionary<string, DataNode> Entries)>();
        foreach (var (name, skin) in file["skins"].Members)
        {
            skin.Allow("files", "colors", "bones", "points", "animations", "from");
            var entries = new Dictionary<string, DataNode>(skin.Members);
            if (skin.Find("from") is { } from)
            {
                var other = skins.Find(s => s.Name == from.Text).Entries ?? throw new ContentException($"there is no skin \"{from.Text}\" above", from.Line);
                foreach (var (entry, value) in other) entries.TryAdd(entry, value);
            }
            if (!entries.ContainsKey("files")) throw new ContentException($"skin \"{name}\" has no files", skin.Line);
            skins.Add((name, skin.Line, entries));
        }
        return skins;
    }

    void WriteSkin(AssetWriter writer, (string Name, int Line, Dictionary<string, DataNode> Entries) skin)
    {
        IReadOnlyDictionary<string, DataNode> Entries(string name) => skin.Entries.GetValueOrDefault(name)?.Members ?? new Dictionary<string, DataNode>();
        var (ownBones, colors, points, renamed) = (Entries("bones"), Entries("colors"), Entries("points"), Entries("animations"));
        foreach (var (name, value) in ownBones) bones.Find(name, value.Line);
        foreach (var (name, value) in colors) slots.Find(name, value.Line);

        writer.Write(skin.Name);
        writer.WriteArray(file["bones"].Items, (w, bone) => WriteBone(w, bone, ownBones.GetValueOrDefault(bone["name"].Text)));
        writer.WriteArray(file["slots"].Items, (w, slot) => w.Write(ReadColor(slot.Find("color")) * ReadColor(colors.GetValueOrDefault(slot["name"].Text))));
        writer.WriteArray(attachments.All, (w, name) => WritePart(w, name, skin.Entries["files"]));

        var allPoints = new Dictionary<string, DataNode>(file.Find("points")?.Members ?? new Dictionary<string, DataNode>());
        foreach (var (name, point) in points) allPoints[name] = point;
        writer.WriteArray(allPoints, (w, point) =>
        {
            w.Write(point.Key);
            w.Write((short)bones.Find(point.Value.Allow("bone", "at")["bone"]));
            w.Write(RigImporter.Flip(point.Value["at"].Numbers(2)));
        });

        // A skin may also use a name that isn't an animation of the file, such as "attack" for one of several attacks.
        writer.WriteArray(animations.All.Union(renamed.Keys).ToArray(), (w, name) =>
        {
            w.Write(name);
            w.Write((short)(renamed.TryGetValue(name, out var other) ? animations.Find(other) : animations.Find(name, skin.Line)));
        });
    }

    /// <summary>The first of the skin's drawings that has the group wins.</summary>
    void WritePart(AssetWriter writer, string attachment, DataNode files)
    {
        var holder = files.Items.FirstOrDefault(drawing => parts.TryGetValue(drawing.Text, out var groups)
            ? groups.Contains(attachment)
            : throw new ContentException($"there is no parts/{drawing.Text}.svg", drawing.Line));
        writer.Write(holder != null);
        if (holder == null) return;
        writer.Write(RigImporter.Flip(file["attachments"][attachment].Numbers(2)));
        writer.Write($"{holder.Text}/{attachment}");
    }

    public static Color ReadColor(DataNode? node) =>
        node == null ? Color.White
        : Color.TryParse(node.Text, out var color) ? color
        : throw new ContentException($"\"{node.Text}\" is no colour like #RRGGBB", node.Line);
}
