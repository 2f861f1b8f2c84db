namespace Keepfall.ContentBuilder;

/// <summary>
/// Tracks of notes. "parts" is the order in which the parts are played; a track has the notes of each part that it plays in.
/// Notes are written as C4:2 (two beats; without a length, that of the note before), - (rest) or C4+E4+G4 (chord); | is only for the eye.
/// </summary>
sealed class Tune
{
    readonly float tempo, room, volume;
    readonly string[] parts;
    readonly Track[] tracks;
    readonly Dictionary<string, float> beats = [];

    public Tune(DataNode node)
    {
        node.Allow("tempo", "room", "volume", "parts", "tracks");
        tempo = node["tempo"].Number;
        if (tempo is not (>= 30 and <= 300)) throw new ContentException("the tempo lies between 30 and 300 beats a minute", node["tempo"].Line);
        room = node.Find("room")?.Number ?? 0.3f;
        volume = Mixer.ReadVolume(node);
        parts = node["parts"].Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        tracks = [.. node["tracks"].Members.Values.Select(track => new Track(track, parts))];
        foreach (var (track, part) in tracks.SelectMany(track => track.Parts.Select(part => (track, part))))
        {
            if (!beats.TryAdd(part.Key, part.Value.Beats) && Math.Abs(beats[part.Key] - part.Value.Beats) > 0.001f)
                throw new ContentException($"part {part.Key} has {part.Value.Beats} beats here, {beats[part.Key]} in a track above", part.Value.Line);
        }
        if (parts.FirstOrDefault(part => !beats.ContainsKey(part)) is { } missing)
            throw new ContentException($"no track has a part {missing}", node["parts"].Line);
    }

    /// <summary>The left and the right channel.</summary>
    public float[][] Render()
    {
        var beat = 60 / tempo;
        var length = (int)(parts.Sum(part => beats[part]) * beat * Tone.SampleRate);
        var tail = 3 * Tone.SampleRate;
        var played = tracks.AsParallel().Select(track => (track.Pan, Samples: Play(track, length + tail, beat))).ToArray();
        var channels = new float[2][];
        Parallel.For(0, 2, side =>
        {
            var mixed = new float[length + tail];
            foreach (var (pan, samples) in played)
            {
                var loudness = MathF.Sqrt(side == 0 ? (1 - pan) / 2 : (1 + pan) / 2);
                Mixer.Add(mixed, samples, 0, loudness);
            }
            Room.Add(mixed, room, spread: side * 23);
            channels[side] = Mixer.Wrap(mixed, length);
        });
        Mixer.SetVolume(volume, channels);
        return channels;
    }

    float[] Play(Track track, int length, float beat)
    {
        var samples = new float[length];
        var played = new Dictionary<(float Pitch, float Beats), float[]>();
        var start = 0f;
        foreach (var part in parts)
        {
            foreach (var note in track.Parts.GetValueOrDefault(part)?.Notes ?? [])
            {
                if (!played.TryGetValue((note.Pitch, note.Beats), out var sound))
                {
                    sound = track.Tone.Render((note.Pitch, note.Pitch * track.Bend), note.Beats * beat * track.Hold);
                    played.Add((note.Pitch, note.Beats), sound);
                }
                // Notes on a beat are louder, which makes the rhythm clear.
                var loudness = note.At % 1 == 0 ? 1 : 0.8f;
                Mixer.Add(samples, sound, (int)((start + note.At) * beat * Tone.SampleRate), loudness);
            }
            start += beats[part];
        }
        return samples;
    }

    /// <param name="At">In beats from the start of the part.</param>
    readonly record struct Note(float Pitch, float At, float Beats);

    sealed record Part(List<Note> Notes, float Beats, int Line);

    sealed class Track
    {
        public Track(DataNode node, string[] parts)
        {
            node.Allow([.. Tone.Fields, "pan", "hold", "bend", .. parts]);
            Tone = new Tone(node);
            Pan = Math.Clamp(node.Find("pan")?.Number ?? 0, -1, 1);
            Hold = node.Find("hold")?.Number ?? 0.9f;
            Bend = MathF.Pow(2, (node.Find("bend")?.Number ?? 0) / 12);
            foreach (var part in parts.Distinct())
            {
                if (node.Find(part) is { } notes) Parts.Add(part, Read(notes));
            }
        }

        public Tone Tone { get; }
        public float Pan { get; }

        /// <summary>The part of its length for which a note is held.</summary>
        public float Hold { get; }

        /// <summary>The pitch at a note's end as a multiple of that at its start. The file gives it in half tones; drums fall.</summary>
        public float Bend { get; }

        public Dictionary<string, Part> Parts { get; } = [];

        static Part Read(DataNode node)
        {
            var notes = new List<Note>();
            var (at, length) = (0f, 1f);
            // Long parts are a list of lines.
            foreach (var line in node.IsList ? node.Items : [node])
            {
                foreach (var word in line.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                {
                    if (word == "|") continue;
                    var (pitches, beats) = word.Split(':') is [var left, var right] ? (left, right) : (word, null);
                    if (beats != null && !(float.TryParse(beats, System.Globalization.CultureInfo.InvariantCulture, out length) && length is > 0 and < 100))
                        throw new ContentException($"\"{word}\" has no length in beats after the colon", line.Line);
                    if (pitches != "-") notes.AddRange(pitches.Split('+').Select(pitch => new Note(Pitch.Parse(pitch, line.Line), at, length)));
                    at += length;
                }
            }
            return new Part(notes, at, node.Line);
        }
    }
}
