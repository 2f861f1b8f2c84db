namespace Keepfall.Game.Tests;

/// <summary>Notes what is asked of it. Lasts some seconds, or fails, at once or after that time.</summary>
public sealed class NoteStep : VEffectBase
{
    public List<string> notes = [];
    public float seconds;
    public bool fails;

    public override ValueTask Play() => Note("+");

    public override ValueTask PlayBack() => Note("-");

    public override void ResetToStart() => notes.Add("<" + Name);

    public override void ResetToEnd() => notes.Add(">" + Name);

    public override string GetName() => Name;

    async ValueTask Note(string way)
    {
        notes.Add(way + Name);
        if (seconds > 0) await Tween.Wait(seconds).Over();
        if (fails) throw new InvalidOperationException("failed " + Name);
    }
}
