using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// A question that only the player can answer. Screens may come from a stranger's server: they could cover it, press its buttons or change its words. So code
/// alone makes it, with the program's own art, the game stands still until the answer, and nothing else is drawn or pressed.
/// </summary>
public static class Question
{
    /// <summary>Seconds without a press before an answer counts: whoever is clicking fast in the game hasn't read it.</summary>
    const double Calm = 1;

    static readonly Vector2 FrameSize = new(860, 440), AnswerSize = new(230, 78);

    static Asked? asked;
    static Action<bool>? answered;
    static SceneObject? root;
    static double calm;

    static Question() => World.OnReset(static () => (asked, root, Cameras) = (null, null, null));

    /// <summary>From the call of <see cref="Ask"/> on; the question is seen in the next frame.</summary>
    public static bool IsOpen => asked is not null;

    /// <summary>The only object that is drawn and pressed, otherwise null.</summary>
    internal static SceneObject? Root => root;

    /// <summary>The only camera that draws and takes presses, otherwise null.</summary>
    internal static Camera[]? Cameras { get; private set; }

    /// <summary>The program's own copy: that of <see cref="Assets"/> may be the server's.</summary>
    static AssetBundle? Art
    {
        get
        {
            var path = Path.Combine(Files.Program, "imageatlas");
            return field ??= File.Exists(path) ? new(path) : null;
        }
    }

    /// <summary>Shows the player something that is nobody else's business.</summary>
    public static void Tell(string text, Action read) => Ask(text, null, "确认", _ => read());

    /// <param name="text">Plain: tags aren't read.</param>
    /// <param name="agree">Null where there is nothing to decide.</param>
    /// <param name="answer">Gets true for <paramref name="agree"/>. Esc refuses, and so does a question that comes while another is open.</param>
    public static void Ask(string text, string? agree, string refuse, Action<bool> answer)
    {
        if (IsOpen) answer(false);
        else (asked, answered) = (new(text, agree, refuse), answer);
    }

    /// <summary>Runs something after the answer; at once when nothing is asked.</summary>
    public static void WhenAnswered(Action then)
    {
        if (asked is null) then();
        else answered += _ => then();
    }

    /// <summary>Call it at the beginning of a frame in which nothing of the game runs.</summary>
    internal static void Show()
    {
        if (root is not null) return;
        root = new(nameof(Question));
        Cameras = [root.Add(new Camera { ClearColor = Color.Parse("#282D6A"), HalfHeight = Canvas.ViewHeight / 2 })];
        calm = Calm;
        var canvas = new SceneObject("Canvas", new UiRect(), root).Add<Canvas>().Object;
        var frame = AddImage("frame", "dialog-frame", default, FrameSize, canvas);
        Add("merlons", new(0, FrameSize.Y / 2 + 1), new(FrameSize.X - 90, 27), frame).Add(new SpriteRow { Sprite = Sprite("merlon"), Gap = 16 });
        var page = AddImage("page", "panel-parchment", new(0, -4), FrameSize - new Vector2(48, 56), frame);
        var text = new Text { Text = asked!.Text, Size = 26, Color = Palette.Read("text"), Wrap = true, Overflow = Overflow.Shrink, Font = "body" };
        Add("text", new(0, 52), new(720, 230), page).Add(text);
        if (asked.Agree is not null) AddAnswer(agrees: true, asked.Agree, "neutral", -140, page);
        AddAnswer(agrees: false, asked.Refuse, "primary", asked.Agree is null ? 0 : 140, page);
        // What was pressed or hovered over in the game gets no more events.
        PointerRouter.Reset();
        VisualTree.Changed();
    }

    /// <summary>Call it when the frame's input has been read.</summary>
    internal static void RunFrame(double seconds)
    {
        // The input may have answered it.
        if (root is null) return;
        calm -= seconds;
        if (Pointer.WentDown(PointerButton.Left) && calm > 0) calm = Calm;
        foreach (var button in root.FindAllBelow<Button>()) button.Interactable = calm <= 0;
        if (Keys.WentDown(Key.Escape) && calm <= 0) Answer(false);
    }

    static void Answer(bool agrees)
    {
        var answer = answered!;
        root!.DestroyNow();
        (asked, root, Cameras) = (null, null, null);
        PointerRouter.Reset();
        VisualTree.Changed();
        answer(agrees);
    }

    static void AddAnswer(bool agrees, string label, string color, float x, SceneObject page)
    {
        var button = AddImage(agrees ? "agree" : "refuse", "button-" + color, new(x, -124), AnswerSize, page);
        button.Add(new Button { Interactable = false }).Clicked += () => Answer(agrees);
        button.Add(new ControlFace { Pressed = Sprite($"button-{color}-pressed"), Disabled = Sprite("button-disabled") });
        Add("label", new(0, 4), AnswerSize, button).Add(new Text { Text = label, Size = 27, Outline = Palette.Read("ink") });
    }

    static SceneObject AddImage(string name, string sprite, Vector2 at, Vector2 size, SceneObject parent)
    {
        var image = Add(name, at, size, parent);
        image.Add(new Image { Sprite = Sprite(sprite) });
        return image;
    }

    static SceneObject Add(string name, Vector2 at, Vector2 size, SceneObject parent) =>
        new(name, new UiRect { AnchoredPosition = at, SizeDelta = size }, parent);

    static Sprite? Sprite(string name) => Art?.Load<Sprite>("global", name);

    sealed record Asked(string Text, string? Agree, string Refuse);
}
