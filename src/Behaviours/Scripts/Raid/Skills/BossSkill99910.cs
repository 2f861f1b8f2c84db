namespace Keepfall.Game;

/// <summary>Darkens the field until the skill's trees send the notice, or until it ends.</summary>
public class BossSkill99910 : UnitScript<NFRangeItem>
{
    const float FadeTime = 1;

    /// <summary>Lets the castle be guessed, so that a hero can still move.</summary>
    const float Darkest = .82f;

    static readonly Property<SpriteVisual, float> Opacity = new(
        static visual => visual.Color.A, static (visual, share) => visual.Color = visual.Color.WithAlpha(share));

    /// <summary>Lies before the scenery and the castles, but behind all that fights.</summary>
    public SpriteVisual mask = null!;

    Tween fade;

    protected override void Begin() => Fade(Darkest);

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "销毁遮罩") Fade(0);
    }

    protected override void End() => fade.Stop();

    void Fade(float to)
    {
        fade.Stop();
        fade = mask.Tween(Opacity, to, FadeTime);
    }
}
