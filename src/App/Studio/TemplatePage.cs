using System.Numerics;
using Keepfall.Engine;

namespace Keepfall.Studio;

/// <summary>A screen or dialog as it opens, or something of the fight, enlarged; effects play again and again.</summary>
sealed class TemplatePage : IStudioPage
{
    /// <summary>Canvas units for one unit of the fight's world: twice as large as there.</summary>
    const float WorldUnit = 72;

    public AssetKind Kind => AssetKind.Template;

    /// <summary>How much of the window is free around the stage's middle.</summary>
    public static Vector2 Room(SceneObject stage) => stage.Parent!.Rect.Size - new Vector2(2 * MathF.Abs(stage.Rect.AnchoredPosition.X), 0);

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        var frame = new SceneObject("Frame", new UiRect { SizeDelta = Room(stage) }, stage);
        var template = (Template)asset;
        if (template.Prototype.Transform is UiRect)
        {
            template.Create(frame);
            return;
        }
        frame.Transform.LocalScale = new(WorldUnit);
        template.Create(frame).Add<PlayAgain>();
    }

    sealed class PlayAgain : Component
    {
        const float Pause = .5f;
        float still;

        protected override void OnFrame()
        {
            if (Object.FindBelow<Particles>() is null) return;
            still = Object.FindAllBelow<Particles>().Exists(static p => p.Playing) ? 0 : still + Time.Delta;
            if (still < Pause) return;
            still = 0;
            foreach (var particles in Object.FindAllBelow<Particles>()) particles.PlayAlone();
        }
    }
}
