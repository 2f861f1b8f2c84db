using System.Numerics;
using Keepfall.Engine;
using Keepfall.Engine.Desktop;

using var window = new DesktopWindow("Keepfall", 1334, 750, () =>
{
    new SceneObject("Camera").Add(new Camera { ClearColor = Color.Parse("#66C6FF") });
    var canvas = new SceneObject("Canvas", new UiRect()).Add<Canvas>();
    for (var i = 0; i < 12; i++)
        new SceneObject("Box", new UiRect { AnchoredPosition = new(i * 100 - 550, i * 20), LocalAngles = new(0, 0, i * 10) }, canvas.Object).Add(new Image { Color = new(i / 12f, .5f, 1 - i / 12f) });
}, new("/tmp/shot.png", 1));
window.Run();
