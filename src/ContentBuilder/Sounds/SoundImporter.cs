namespace Keepfall.ContentBuilder;

/// <summary>Imports a list of sounds: name -> recipe, or the name of another sound that is played instead.</summary>
public sealed class SoundImporter : IImporter
{
    public bool Takes(string path) => path.EndsWith("/sounds.json", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var file = source.ReadJson();
        var sounds = file.Members.ToArray();
        var rendered = new float[]?[sounds.Length];
        Parallel.For(0, sounds.Length, i =>
        {
            var recipe = sounds[i].Value;
            if (!recipe.IsText) source.Try(recipe.Line, () => rendered[i] = Render(recipe, file));
        });
        foreach (var ((name, node), samples) in sounds.Zip(rendered))
        {
            if (samples != null) source.AddSound(name, node.Line, samples);
            else if (node.IsText) source.AddCopy(name, node);
        }
    }

    static float[] Render(DataNode recipe, DataNode file)
    {
        var (pitchBy, filterBy) = (1f, 1f);
        if (recipe.Find("like") is { } like)
        {
            recipe.Allow("like", "pitch", "filter");
            (pitchBy, filterBy) = (recipe["pitch"].Number, recipe["filter"].Number);
            recipe = file.Find(like.Text) ?? throw new ContentException($"there is no sound \"{like.Text}\" in this file", like.Line);
        }
        recipe.Allow("volume", "room", "loop", "tones");
        var tones = recipe["tones"].Items.Select(node =>
        {
            node.Allow([.. Tone.Fields, "at", "pitch", "length"]);
            var (from, to) = node.Find("pitch") is { } glide ? Pitch.ReadGlide(glide) : (440, 440);
            var start = node.Find("at")?.Number ?? 0;
            return (Tone: new Tone(node, filterBy), At: start, Pitch: (from * pitchBy, to * pitchBy), Length: node["length"].Number, node.Line);
        }).ToArray();
        if (tones.FirstOrDefault(t => t.At < 0 || t.Length is <= 0 or > 10) is { Tone: not null } wrong)
            throw new ContentException("a tone starts at 0 or later and has a length of up to 10 seconds", wrong.Line);

        var room = recipe.Find("room")?.Number ?? 0.15f;
        var samples = new float[(int)((tones.Max(t => t.At + t.Length) + (room > 0 ? 0.6f : 0.1f)) * Tone.SampleRate)];
        foreach (var (tone, at, pitch, length, _) in tones)
            Mixer.Add(samples, tone.Render(pitch, length), (int)(at * Tone.SampleRate));
        Room.Add(samples, room, spread: 0);
        if (recipe.Find("loop")?.Flag == true) samples = Mixer.Wrap(samples, (int)(tones.Max(t => t.At + t.Length) * Tone.SampleRate));
        else Mixer.FadeOut(samples);
        Mixer.SetVolume(Mixer.ReadVolume(recipe), samples);
        return samples;
    }
}
