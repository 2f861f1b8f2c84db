using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>The animations of a rig's file. Each is merged with the one that it is made "from".</summary>
sealed class RigAnimations
{
    readonly NameList bones, slots, attachments;
    readonly Dictionary<string, Animation> animations = [];

    public RigAnimations(DataNode file, NameList bones, NameList slots, NameList attachments)
    {
        this.bones = bones;
        this.slots = slots;
        this.attachments = attachments;
        foreach (var (name, node) in file.Members)
        {
            node.Allow("from", "duration", "loop", "events", "bones", "slots");
            var from = node.Find("from") is not { } other ? null
                : animations.GetValueOrDefault(other.Text) ?? throw new ContentException($"there is no animation \"{other.Text}\" above", other.Line);
            animations.Add(name, new Animation(
                name,
                node.Find("duration") ?? from?.Duration ?? throw new ContentException($"animation \"{name}\" has no duration", node.Line),
                node.Find("loop") ?? from?.Loop,
                node.Find("events") ?? from?.Events,
                Merge(from?.Bones, node.Find("bones")),
                Merge(from?.Slots, node.Find("slots"))));
        }
    }

    public void Write(AssetWriter writer) => writer.WriteArray(animations.Values, Write);

    /// <summary>Single channels replace those of the other animation; the rest of it stays.</summary>
    static Dictionary<string, Dictionary<string, DataNode>> Merge(Dictionary<string, Dictionary<string, DataNode>>? from, DataNode? own)
    {
        var merged = from?.ToDictionary(pair => pair.Key, pair => new Dictionary<string, DataNode>(pair.Value)) ?? [];
        foreach (var (name, channels) in own?.Members ?? new Dictionary<string, DataNode>())
        {
            if (!merged.TryGetValue(name, out var target)) merged.Add(name, target = []);
            foreach (var (channel, keys) in channels.Members) target[channel] = keys;
        }
        return merged;
    }

    void Write(AssetWriter writer, Animation animation)
    {
        var duration = animation.Duration.Number;
        writer.Write(animation.Name);
        writer.Write(duration);
        writer.Write(animation.Loop?.Flag ?? false);
        writer.WriteArray(animation.Events?.Items ?? [], (w, e) =>
        {
            w.Write(e.Items[0].Number);
            w.Write(e.Items[1].Text);
        });
        writer.WriteArray(animation.Bones, (w, bone) =>
        {
            var channels = new Channels(bone.Key, bone.Value, bones, "move", "rotate", "scale");
            w.Write((short)channels.Index);
            WriteCurve(w, channels["move"], duration, 2, key => [key.Items[1].Number, -key.Items[2].Number]);
            WriteCurve(w, channels["rotate"], duration, 1, key => [-key.Items[1].Number]);
            WriteCurve(w, channels["scale"], duration, 2, key => [key.Items[1].Number, key.Items[2].Number]);
        });
        writer.WriteArray(animation.Slots, (w, slot) =>
        {
            var channels = new Channels(slot.Key, slot.Value, slots, "color", "attachment", "order");
            w.Write((short)channels.Index);
            WriteCurve(w, channels["color"], duration, 1, ReadColor);
            WriteSteps(w, channels["attachment"], duration, attachments);
            WriteSteps(w, channels["order"], duration, slots);
        });
    }

    /// <param name="length">The number of values that a key has after its time. An ease may follow them.</param>
    static void WriteCurve(AssetWriter writer, DataNode? keys, float duration, int length, Func<DataNode, float[]> read)
    {
        writer.Write(keys != null);
        if (keys == null) return;
        writer.WriteArray(ReadTimes(keys, duration), (w, time) => w.Write(time));
        var eases = keys.Items.Select(key => ReadEase(key, length + 1)).ToArray();
        writer.WriteArray(keys.Items.SelectMany(read).ToArray(), (w, number) => w.Write(number));
        writer.WriteArray(eases, (w, ease) => w.Write((byte)ease));
    }

    static float[] ReadColor(DataNode key)
    {
        var color = RigSource.ReadColor(key.Items[1]);
        return [color.R, color.G, color.B, color.A];
    }

    static RigEase ReadEase(DataNode key, int place)
    {
        if (key.Items.Count == place) return RigEase.Smooth;
        return key.Items.Count == place + 1 && Enum.TryParse<RigEase>(key.Items[place].Text, ignoreCase: true, out var ease) ? ease
            : throw new ContentException($"a key here has a time, {place - 1} value(s) and maybe one of smooth, linear, in, out", key.Line);
    }

    static void WriteSteps(AssetWriter writer, DataNode? keys, float duration, NameList names)
    {
        writer.Write(keys != null);
        if (keys == null) return;
        writer.WriteArray(ReadTimes(keys, duration), (w, time) => w.Write(time));
        writer.WriteArray(keys.Items, (w, key) => w.Write((short)names.FindOrNone(key.Items[1])));
    }

    static float[] ReadTimes(DataNode keys, float duration)
    {
        var last = float.NegativeInfinity;
        foreach (var key in keys.Items)
        {
            if (key.Items.Count < 2) throw new ContentException("a key is a time and what holds then", key.Line);
            var time = key.Items[0].Number;
            if (time <= last || time > duration) throw new ContentException($"time {time} doesn't come after the key before, or lies past the end", key.Line);
            last = time;
        }
        return keys.Items.Count > 0 ? [.. keys.Items.Select(key => key.Items[0].Number)] : throw new ContentException("a channel without keys", keys.Line);
    }

    sealed record Animation(string Name, DataNode Duration, DataNode? Loop, DataNode? Events,
        Dictionary<string, Dictionary<string, DataNode>> Bones, Dictionary<string, Dictionary<string, DataNode>> Slots);

    /// <summary>What an animation does with one bone or slot.</summary>
    sealed class Channels
    {
        readonly Dictionary<string, DataNode> keys;

        public Channels(string name, Dictionary<string, DataNode> keys, NameList targets, params ReadOnlySpan<string> known)
        {
            this.keys = keys;
            foreach (var (channel, node) in keys)
            {
                if (!known.Contains(channel)) throw new ContentException($"\"{channel}\" is unknown here; known are {string.Join(", ", known)}", node.Line);
            }
            Index = keys.Count > 0 ? targets.Find(name, keys.Values.First().Line) : throw new ContentException($"\"{name}\" has no keys");
        }

        public int Index { get; }
        public DataNode? this[string channel] => keys.GetValueOrDefault(channel);
    }
}
