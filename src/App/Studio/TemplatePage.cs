using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>Shows a screen or dialog as it opens. Parts of screens and objects of the fight are shown in the middle, enlarged. Effects repeat.</summary>
sealed class TemplatePage : IStudioPage
{
    /// <summary>Canvas units for one unit of the fight's world, which shows its objects at twice their size in a fight.</summary>
    const float WorldUnit = 72;

    /// <summary>The largest scale for parts of screens.</summary>
    const float MostGrowth = 2.5f;

    public AssetKind Kind => AssetKind.Template;

    public bool Shows(string folder, string name) => folder != ScenePage.Folder;

    /// <summary>The size of the free part of the window around the stage's middle.</summary>
    public static Vector2 Room(SceneObject stage) => stage.Parent!.Rect.Size - new Vector2(2 * MathF.Abs(stage.Rect.AnchoredPosition.X), 0);

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        var frame = new SceneObject("Frame", new UiRect { SizeDelta = Room(stage) }, stage);
        var template = (Template)asset;
        if (template.Prototype.Transform is UiRect rect)
        {
            // Screens take it for granted that somebody is logged in.
            SamplePlayer.Enter();
            if (rect.AnchorMin == rect.AnchorMax) frame = Shelf(frame, rect);
            template.Create(frame);
            return;
        }
        frame.Transform.LocalScale = new(WorldUnit);
        template.Create(frame).Add<PlayAgain>();
    }

    /// <summary>A parent of exactly the part's size, in the middle of the frame, whatever the part's own anchor and position.</summary>
    static SceneObject Shelf(SceneObject frame, UiRect part)
    {
        var room = frame.Rect.Size * .8f / Vector2.Max(part.SizeDelta, new(1));
        var growth = Math.Clamp(MathF.Min(room.X, room.Y), 1, MostGrowth);
        var shift = part.AnchoredPosition + (part.AnchorMin - part.Pivot) * part.SizeDelta;
        return new("Shelf", new UiRect { SizeDelta = part.SizeDelta, AnchoredPosition = -shift * growth, LocalScale = new(growth) }, frame);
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
