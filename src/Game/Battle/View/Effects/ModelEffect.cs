/*
 * Starts a clip at speed 1 or -1, then checks each frame whether the player still runs; when it
 * doesn't, MyStop raises the end event.
 */
namespace Keepfall.Game;

/// <summary>Plays one clip of the first clip player below it, forwards or backwards.</summary>
public sealed class ModelEffect : FightEffect
{
    public string animationName = "";

    /// <summary>Seconds into the clip.</summary>
    public float time => Player.Time;

    ClipPlayer Player => field ??= Object.FindBelow<ClipPlayer>(inactiveToo: true)!;

    public override void MyStart() => Begin(inverted: false);

    public override void MyStartInverted() => Begin(inverted: true);

    public override float GetDuration() => Player.Find(animationName)?.Duration ?? throw new QelException($"{Name}不存在动画:{animationName}");

    public override void SetOrderLayer(int order) => SortAll(order);

    public override void MyStop()
    {
        Player.Stop();
        End();
    }

    protected override void OnFrame()
    {
        // Without the effectActive test, an ended effect with an idle player would raise its end
        // event again every frame.
        if (effectActive && !Player.Playing) MyStop();
    }

    void Begin(bool inverted)
    {
        base.MyStart();
        // Must follow base.MyStart, which resets the flag to false.
        effectInverted = inverted;
        Player.Speed = inverted ? -1 : 1;
        if (!Player.Play(animationName)) Log.Error($"{Name}不存在动画:{animationName}");
    }
}
