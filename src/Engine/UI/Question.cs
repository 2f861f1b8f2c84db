using System.Numerics;

namespace Keepfall.Engine;

/// <summary>
/// A question that only the player can answer. Screens may come from a stranger's server: they could cover it, press its buttons, or change its words. So it is
/// made by code alone, the game stands still until the answer, and nothing else is drawn or pressed.
/// </summary>
public static class Question
{
    /// <summary>Seconds without a press before the first answer counts: who is clicking fast in the game hasn't read it.</summary>
    const double Calm = 1;

    static SceneObject? root;
    static Action<bool>? answered;
    static double calm;

    static Question() => World.OnReset(static () => (root, answered) = (null, null));

    /// <summary>The only object that is drawn and pressed while the question is open, otherwise null.</summary>
    internal static SceneObject? Root => root;

    public static bool IsOpen => root is not null;

    /// <param name="text">Plain: tags aren't read.</param>
    /// <param name="answer">Gets true for <paramref name="agree"/>. Esc refuses, and so does a question that comes while another is open.</param>
    public static void Ask(string text, string agree, string refuse, Action<bool> answer)
    {
        if (IsOpen)
        {
            answer(false);
            return;
        }
        var camera = new SceneObject(nameof(Question));
        camera.SurviveScenes();
        camera.Add(new Camera { ClearColor = Color.Parse("#282D6A"), Depth = int.MaxValue });
        var canvas = new SceneObject("Canvas", new UiRect(), camera).Add<Canvas>().Object;
        // It takes the presses beside the buttons.
        new SceneObject("ground", new UiRect { SizeDelta = new(4000) }, canvas).Add(new Image { Color = Color.Parse("#282D6A") });
        Write(text, new(0, 70), new(1000, 380), canvas);
        AddButton(agree, -170, true);
        AddButton(refuse, 170, false);
        (root, answered, calm) = (camera, answer, Calm);
        // What was pressed or hovered over in the game gets no more events.
        PointerRouter.Reset();
        VisualTree.Changed();

        void AddButton(string label, float x, bool agrees)
        {
            var place = new UiRect { AnchoredPosition = new(x, -220), SizeDelta = new(280, 80) };
            var button = new SceneObject(agrees ? "agree" : "refuse", place, canvas);
            button.Add(new Image { Color = Color.Parse(agrees ? "#5A63B8" : "#E59A2F") });
            // Until this frame ends, screens could still press it by code.
            button.Add<Button>().Clicked += () =>
            {
                if (calm <= 0) Answer(agrees);
            };
            Write(label, default, place.SizeDelta, button);
        }
    }

    /// <summary>Passes in place of the game's frame.</summary>
    internal static void Wait(double seconds)
    {
        // The frame's input may have answered it.
        if (root is null) return;
        calm -= seconds;
        if (Pointer.WentDown(PointerButton.Left) && calm > 0) calm = Calm;
        foreach (var button in root.FindAllBelow<Button>())
        {
            button.Interactable = calm <= 0;
            button.Get<Image>()!.Color = button.Get<Image>()!.Color with { A = calm <= 0 ? 1 : .3f };
        }
        if (Keys.WentDown(Key.Escape) || root.Destroyed) Answer(false);
    }

    static void Answer(bool agrees)
    {
        var answer = answered;
        if (!root!.Destroyed) root.DestroyNow();
        (root, answered) = (null, null);
        PointerRouter.Reset();
        VisualTree.Changed();
        answer?.Invoke(agrees);
    }

    static void Write(string text, Vector2 at, Vector2 size, SceneObject on) =>
        new SceneObject("text", new UiRect { AnchoredPosition = at, SizeDelta = size }, on)
            .Add(new Text { Text = text, Size = 28, Color = Color.White, Wrap = true, Font = "body" });
}
