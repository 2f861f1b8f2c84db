using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero's speech bubble, which hides by itself.</summary>
public sealed class HeroTalkIma : Component
{
    public Label talkMsg = null!;

    public static int Seconds => GamePara.gameConfig.GetVal("text_time", 3);

    /// <summary>Says one of a skin's lines.</summary>
    /// <param name="occasion">The column of the skin's row that names the sound.</param>
    public void Speak(int skinId, string occasion)
    {
        var lines = GamePara.GetSkinTemplate(skinId).GetVal("dialogue", "").Split('|');
        Load(lines[Rng.Range(0, lines.Length)]);
        ZSoundTool.PlayHeroSound(skinId, occasion);
    }

    public void Load(string str)
    {
        talkMsg.Text = str;
        Object.Active = true;
        StopRoutines();
        StartRoutine(_WaitTask());
    }

    IEnumerator _WaitTask()
    {
        Transform.StopTweens();
        Transform.LocalScale = Vector3.Zero;
        Transform.Tween(Prop.Zoom, 1, .3f).With(Ease.BackOut);
        yield return new WaitSeconds(Seconds);
        yield return Transform.Tween(Prop.Zoom, 0, .1f);
        Object.Active = false;
    }
}
