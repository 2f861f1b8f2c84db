using System.Numerics;
using Keepfall.Engine;

namespace Keepfall;

/// <summary>Says in words what keeps the game from starting.</summary>
static class TroubleScreen
{
    public static void Show(string text)
    {
        new SceneObject("Camera").Add(new Camera { ClearColor = Color.Parse("#282D6A"), IsMain = true });
        var canvas = new SceneObject("Canvas", new UiRect()).Add<Canvas>();
        Add("Keepfall can't start", 40, Color.Parse("#FFDF5E"), new(0, 180), canvas.Object);
        Add(text, 22, Color.White, new(0, -40), canvas.Object);
    }

    static void Add(string text, float size, Color color, Vector2 at, SceneObject canvas) =>
        new SceneObject("Text", new UiRect { AnchoredPosition = at, SizeDelta = new(1100, size == 40 ? 60 : 320) }, canvas)
            .Add(new Text { Text = text, Size = size, Color = color, Wrap = true, Font = "body" });
}
