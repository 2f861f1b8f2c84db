namespace Keepfall.Game;

/// <summary>Shows lines of the dialogue table in the tutorial's speech bar, one after another.</summary>
public sealed class VEffectSpeakBar : VEffectBase
{
    public List<int> ids = [];

    public override async ValueTask Play()
    {
        foreach (var id in ids)
        {
            if (!GamePara.dialogue.TryGetValue(id, out var row)) continue;
            await StartRoutine(Novice.ShowSpeak(row.GetVal("text_new", ""))).Over();
            if (Destroyed) return;
        }
    }

    public override string GetName() => "对话";
}
