namespace Keepfall.Game;

/// <summary>Lets the tutorial's speaker say some lines of the dialogue table, one after another.</summary>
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
