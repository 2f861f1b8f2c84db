/*
 * Builds a camera, a canvas and two texts, a heading above the caller's message, after looking for
 * a font to draw them with.
 */
using System.Text;
using Keepfall.Engine;
using Keepfall.Engine.Desktop;

namespace Keepfall;

/// <summary>Says in words what keeps the game from starting.</summary>
static class TroubleScreen
{
    const string Title = "游戏无法启动";

    public static void Show(string text)
    {
        Fonts.Open();
        if (Fonts.Face(Fonts.Fallback) is null) SystemFont.Use();
        // Tests only the heading's first character. A face that is still missing counts as no,
        // which gives the English heading; the caller's text is shown as it comes.
        var chinese = Fonts.Face(Fonts.Fallback)?.Has(new Rune(Title[0])) == true;
        new SceneObject("Camera").Add(new Camera { ClearColor = Color.Parse("#282D6A"), Depth = 100 });
        var canvas = new SceneObject("Canvas", new UiRect()).Add<Canvas>();
        Add(chinese ? Title : "Keepfall can't start", 40, Color.Parse("#FFDF5E"), 140, 60, canvas.Object);
        Add(text, 20, Color.White, -60, 300, canvas.Object);
    }

    static void Add(string text, float size, Color color, float y, float height, SceneObject canvas) =>
        new SceneObject("Text", new UiRect { AnchoredPosition = new(0, y), SizeDelta = new(1100, height) }, canvas)
            .Add(new Text { Text = text, Size = size, Color = color, Wrap = true, Font = "body", Align = Align.Top });
}
