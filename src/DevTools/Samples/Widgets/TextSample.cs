/*
 * Plays the jumping text once at the start, and each frame shows the time left of one day and five
 * seconds.
 */
namespace Keepfall.Game;

/// <summary>Lets the studio's texts move and count.</summary>
public sealed class TextSample : Component
{
    public TextJump jump = null!;
    public LeftTime left = null!;

    DateTime end;

    protected override void OnStart()
    {
        jump.Play();
        end = DateTime.Now + new TimeSpan(1, 0, 0, 5);
    }

    protected override void OnFrame() => left.SetVal(end - DateTime.Now);
}
