using System.Numerics;
using Keepfall.ContentBuilder;
using Keepfall.Engine.Desktop;
using SkiaSharp;

namespace Keepfall.Tests;

/// <summary>
/// Opens the real window, on a machine without a screen an invisible one, and looks at its pixels. One test has to do: now and then the graphics library
/// crashes with the second window of a process.
/// </summary>
public sealed class WindowTests : WorldTest
{
    readonly string file = Path.Combine(Path.GetTempPath(), $"keepfall-{Guid.NewGuid():N}.png");

    public override void Dispose()
    {
        File.Delete(file);
        base.Dispose();
    }

    [Fact]
    public void Colours_materials_masks_textures_and_many_large_letters_come_out_as_meant()
    {
        Assert.Empty(ProjectContent.Open("_fonts"));
        Fonts.Open();
        var red = Color.Parse("#C04020");
        using var window = Build(canvas =>
        {
            Box(canvas, -300, red);
            Box(canvas, -200, red.WithAlpha(.5f));
            Box(canvas, -100, red).Material = Material.Grey;
            Box(canvas, 0, red).Material = new() { Tint = new(2, 2, 2) };
            Box(canvas, 100, red).Material = Material.Glow;
            Box(canvas, 200, red).Transform.LocalScale = new(-1, 1, 1);

            var mask = new SceneObject("Mask", new UiRect { AnchoredPosition = new(300, 0), SizeDelta = new(40, 40) }, canvas);
            mask.Add<RectMask>();
            Box(mask, 20, red);

            // Another camera films a box in the upper half of its picture.
            var film = new CameraTexture("film", 80, 80);
            new SceneObject("Film camera").Add(new Camera { Target = film, Mask = Layers.Mask(Layers.Hidden), HalfHeight = 40, ClearColor = Color.Black });
            var actor = Box(null, 0, red);
            actor.Object.Layer = Layers.Hidden;
            actor.Transform.LocalPosition = new(0, 40, 0);
            new SceneObject("Screen", new UiRect { AnchoredPosition = new(-400, 0) }, canvas).Add(new Film { Picture = film });
        });

        window.SavePicture(file);
        using var picture = SKBitmap.Decode(file);
        Assert.Equal((1334, 750), (picture.Width, picture.Height));
        (string Colour, int X, int Y)[] expected =
        [
            ("#0000FF", 0, 200), // The camera's clear colour
            ("#C04020", -300, 0),
            ("#602090", -200, 0),
            ("#636363", -100, 0),
            ("#FFFFFF", 0, 0),
            ("#C040FF", 100, 0),
            ("#C04020", 200, 0),
            ("#C04020", 310, 0), ("#0000FF", 330, 0), // Inside and outside the mask
            ("#C04020", -400, 20), ("#000000", -400, -20),
        ];
        Assert.All(expected, e =>
        {
            var (r, g, b) = (Color.Parse(e.Colour).R * 255, Color.Parse(e.Colour).G * 255, Color.Parse(e.Colour).B * 255);
            var pixel = picture.GetPixel(667 + e.X, 375 - e.Y);
            Assert.True(Math.Abs(pixel.Red - r) <= 2 && Math.Abs(pixel.Green - g) <= 2 && Math.Abs(pixel.Blue - b) <= 2, $"{e} is {pixel}");
        });
        FetchesLettersOnce(window);
        Assert.Empty(Errors);
    }

    /// <summary>As on a very large window. Fetching all letters anew in every frame would never end, and take a texture each time.</summary>
    static void FetchesLettersOnce(DesktopWindow window)
    {
        var canvas = new SceneObject("Letters", new UiRect()).Add<Canvas>().Object;
        new SceneObject("Text", new UiRect(), canvas)
            .Add(new Text { Text = "一二三四五六七八九十东西南北春夏秋冬日月山水火木金土天地人口手足", Size = 500, Overflow = Overflow.Show });
        window.TakePicture();
        var version = Fonts.Source.Version;
        window.TakePicture();
        Assert.Equal(version, Fonts.Source.Version);
    }

    static DesktopWindow Build(Action<SceneObject> build)
    {
        new SceneObject("Camera").Add(new Camera { ClearColor = new(0, 0, 1), Mask = Layers.Mask(Layers.Default) });
        build(new SceneObject("Canvas", new UiRect()).Add<Canvas>().Object);
        World.RunFor(.1);
        return DesktopWindow.OpenHidden();
    }

    static Image Box(SceneObject? parent, float x, Color color) =>
        new SceneObject("Box", new UiRect { AnchoredPosition = new(x, 0), SizeDelta = new(80, 80) }, parent).Add(new Image { Color = color });

    sealed class Film : Visual
    {
        public required CameraTexture Picture { get; init; }

        protected override void Build(QuadBuffer quads) => quads.Add(Picture, new(-40, -40, 80, 80), new(0, 0, 1, 1), uint.MaxValue);
    }
}
