/*
 * Drives buttons, back keys, sliders, toggles and input fields the way a player does, through Hand
 * for the pointer and Keys and TextInput for the keyboard. Input is reported first and takes
 * effect as the world runs its frames, so the order of reports and frames matters in these tests.
 * With builds a control on an object of its own, and the tests then compare its events, values and
 * looks.
 */
using System.Numerics;

namespace Keepfall.Engine.Tests;

public class ControlTests : UiTest
{
    T With<T>(T control, float width = 200, float height = 60, SceneObject? parent = null) where T : Component
    {
        var made = Make(typeof(T).Name, width, height, parent);
        // The image is what the pointer can hit; the control itself draws nothing here.
        made.Add<Image>();
        return made.Add(control);
    }

    [Fact]
    public void A_button_tells_of_clicks_unless_it_is_off()
    {
        var button = With(new Button());
        var clicks = 0;
        void Once()
        {
            clicks++;
            // Leaves the list while it is being called, and the other handler must still run: 11
            // from the first click, 10 from the second.
            button.Clicked -= Once;
        }
        button.Clicked += Once;
        button.Clicked += () => clicks += 10;
        Hand.Click(button.Object);
        Hand.Click(button.Object);
        Assert.Equal(21, clicks);
        button.Interactable = false;
        Hand.Click(button.Object);
        Assert.Equal(21, clicks);
        // A click made by code counts even while the button is off: 21 + 10.
        button.Click();
        Assert.Equal(31, clicks);
        button.ForgetClicked();
        button.Click();
        Assert.Equal(31, clicks);
    }

    [Fact]
    public void Escape_clicks_the_newest_way_back_that_nothing_covers()
    {
        List<string> left = [];
        foreach (var name in (string[])["screen", "dialog"])
        {
            var button = With(new Button());
            button.Object.Add<BackKey>().cap = Make("cap", 10, 10, button.Object);
            button.Clicked += () =>
            {
                left.Add(name);
                button.Object.Destroy();
            };
        }
        // Made last, so it lies over both buttons and Escape must find no way back.
        var mask = Make("mask", 400, 400);
        mask.Add<Image>();

        Escape();
        Assert.Empty(left);
        mask.Destroy();
        World.RunFor(.1);
        // Only the newest button shows its cap, as it alone would answer the key now.
        Assert.Equal([false, true], World.FindAll<BackKey>().Select(static key => key.cap!.Active));
        Escape();
        Assert.Equal(["dialog"], left);
        Escape();
        Assert.Equal(["dialog", "screen"], left);

        static void Escape()
        {
            // Lets the release reported at the end of the last call arrive first, so that the next
            // press is a new one.
            World.RunFrame(.02);
            Keys.Report(Key.Escape, true);
            World.RunFrame(.02);
            Keys.Report(Key.Escape, false);
        }
    }

    [Fact]
    public void A_pressed_button_shrinks_sinks_its_label_and_springs_back()
    {
        Sprite Face(string name, Edges pad) => new()
        {
            Name = name, Texture = Texture.White, X = 0, Y = 0, Width = 1, Height = 1, Box = new(0, 0, 200, 60), Drawn = new(0, 0, 200, 60), Pad = pad,
        };

        // The label is centred in what the padding leaves: (20 - 10) / 2 = 5 above the middle at
        // rest, (15 - 15) / 2 = 0 when pressed. That difference is how it sinks.
        var (normal, pressed) = (Face("normal", new(10, 10, 10, 20)), Face("pressed", new(10, 15, 10, 15)));
        var button = With(new Button());
        var image = button.Get<Image>()!;
        image.Sprite = normal;
        var label = Make("label", 10, 10, button.Object).Add(new Text { Text = "领取", Outline = Color.Black });
        button.Object.Add<PressMotion>();
        button.Object.Add(new ControlFace { Pressed = pressed, Contents = label.Rect, Label = label });
        Assert.Equal(new Vector3(0, 5, 0), label.Rect.LocalPosition);

        Hand.Press(button.Object);
        World.RunFor(.4);
        Assert.Equal(pressed, image.Sprite);
        Assert.Equal(new Vector3(0, 0, 0), label.Rect.LocalPosition);
        Assert.Equal(.94f, button.Transform.LocalScale.X, .001f);
        Hand.Release();
        World.RunFor(.7);
        Assert.Equal(normal, image.Sprite);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);

        button.Interactable = false;
        Assert.Equal(Color.Parse("59627d"), label.Outline);
        Hand.Press(button.Object);
        World.RunFor(.4);
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
        button.Interactable = true;
        Assert.Equal(Color.Black, label.Outline);

        World.RunFor(.7);
        var other = Face("other", default);
        // Neither this sprite nor the mirrored scale was there at the first press, so the button
        // must go back to what it had just before this one, not to what it started with.
        image.Sprite = other;
        var mirrored = new Vector3(-1, 1, 1);
        button.Transform.LocalScale = mirrored;
        Hand.Press(button.Object);
        World.RunFor(.4);
        Hand.Release();
        World.RunFor(.7);
        Assert.Equal(other, image.Sprite);
        Assert.Equal(mirrored, button.Transform.LocalScale);
    }

    [Fact]
    public void A_slider_follows_the_pointer_and_keeps_to_its_ends()
    {
        var slider = With(new Slider { Min = 10, Max = 20, WholeNumbers = true });
        slider.Bar = Make("bar", 0, 0, slider.Object).Rect;
        (slider.Bar.AnchorMin, slider.Bar.AnchorMax) = (Vector2.Zero, Vector2.One);
        List<float> changes = [];
        slider.Changed += changes.Add;
        // 41 left of the middle is 59 of 200 along, so 10 + .295 * 10 = 12.95, rounded to 13. The
        // next place lies far beyond the end and gives 20.
        Hand.Press(PointerScript.PlaceOf(slider.Object, new(-41, 0)));
        Hand.MoveTo(PointerScript.PlaceOf(slider.Object, new(500, 0)));
        Hand.Release();
        Assert.Equal([13, 20], changes);
        Assert.Equal(200, slider.Bar.Size.X, .01f);
        slider.Value = 15;
        // Rounds to the 15 it already has, so no change is told; -3 is held at 10.
        slider.Value = 15.2f;
        slider.Value = -3;
        Assert.Equal([13, 20, 15, 10], changes);
        slider.Interactable = false;
        // The middle would mean 15 if the slider still listened.
        Hand.Click(slider.Object);
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void A_toggle_shows_what_it_stands_for()
    {
        var mark = Make("mark", 10, 10);
        var toggle = With(new Toggle { OnMark = mark });
        // The mark was active when made; the toggle, which is off, has hidden it without a click.
        Assert.False(mark.Active);
        Hand.Click(toggle.Object);
        Assert.True(toggle.On && mark.Active);
        toggle.Interactable = false;
        Hand.Click(toggle.Object);
        Assert.True(toggle.On);
    }

    [Fact]
    public void An_input_field_takes_what_is_written()
    {
        var field = With(new InputField { Limit = 6 }, 100);
        field.Object.Add<RectMask>();
        field.Label = Make("text", 100, 40, field.Object).Add(new Text { Size = 20, Align = Align.Left, Overflow = Overflow.Show });
        field.Placeholder = Make("hint", 100, 40, field.Object).Add(new Text { Text = "请输入" });
        List<string> told = [];
        field.Changed += told.Add;
        field.Ended += text => told.Add($"end {text}");

        // Nothing has the focus yet, so this text goes nowhere.
        TextInput.Type("lost");
        Hand.Click(field.Object);
        Assert.True(field.Focused);
        TextInput.Type("ab");
        // Unfinished input shows in the label only until the finished characters take its place.
        TextInput.Compose("pin");
        Assert.Equal("abpin", field.Label.Text);
        TextInput.Type("拼音");
        Press(Key.Left);
        Press(Key.Backspace);
        // The limit counts UTF-16 units: "ab音" has 3, 𠮷 takes 2 and c the last one, so "defg" is
        // dropped.
        TextInput.Type("𠮷cdefg");
        Assert.Equal("ab𠮷c音", field.Text);
        // Two steps pass c and the whole of 𠮷, and Delete takes both its halves at once.
        Press(Key.Left);
        Press(Key.Left);
        Press(Key.Delete);
        Assert.Equal("abc音", field.Text);
        Assert.False(field.Placeholder.Enabled);

        Keys.Report(Key.LeftControl, true);
        Press(Key.A);
        Press(Key.X);
        Press(Key.V);
        // The second paste has room for two of its four characters.
        Press(Key.V);
        Assert.Equal("abc音ab", field.Text);
        Keys.Report(Key.LeftControl, false);
        // All at once, as after a hitch.
        Keys.Report(Key.Backspace, true);
        Keys.Report(TextInput.Type, "d");
        Keys.Report(Key.Backspace, false);
        World.RunFor(.1);
        Press(Key.Enter);
        Assert.False(field.Focused);
        Assert.Equal("end abc音ad", told[^1]);

        field.DigitsOnly = true;
        field.Text = "12a3";
        Assert.Equal("123", told[^1]);
        Hand.Click(field.Object);
        Hand.Click(new Vector2(5, 5));
        Assert.Equal("end 123", told[^1]);
    }

    [Fact]
    public void A_text_that_is_being_written_outlives_its_field_until_it_is_sent()
    {
        var folder = Directory.CreateTempSubdirectory("keepfall").FullName;
        var file = Path.Combine(folder, "settings.json");
        Settings.Open(file);
        Write(Field("notice"), "大家好");
        Assert.False(Settings.Has("notice"));
        Assert.Equal("", Field("other").Text);
        var again = Field("notice");
        Assert.Equal("大家好", again.Text);
        // Text set by code is not a draft, so it must not replace what was typed.
        again.Text = "old notice";
        again.Object.DestroyNow();
        again = Field("notice");
        Assert.Equal("大家好", again.Text);
        again.EndDraft();
        // As after a kill.
        Settings.Open(file);
        Assert.Equal("", Field("notice").Text);
        Settings.Close();
        Directory.Delete(folder, recursive: true);

        InputField Field(string draft)
        {
            var field = With(new InputField(), 100);
            field.Label = Make("text", 100, 40, field.Object).Add(new Text { Size = 20 });
            field.Draft = draft;
            return field;
        }

        static void Write(InputField field, string text)
        {
            field.Focus();
            TextInput.Type(text);
            field.Object.DestroyNow();
        }
    }

    [Fact]
    public void However_fast_keys_are_pressed_each_press_counts_with_those_held_around_it()
    {
        Keys.Report(Key.LeftControl, true);
        // Everything arrives before a single frame has run. The frames must still show two presses
        // with control held and two releases, though control was reported up before the first of
        // them.
        foreach (var down in (bool[])[true, false, true, false]) Keys.Report(Key.V, down);
        Keys.Report(Key.LeftControl, false);
        var (pasted, released) = (0, 0);
        for (var frame = 0; frame < 5; frame++)
        {
            World.RunFrame(.02);
            if (Keys.ControlDown && Keys.WentDown(Key.V)) pasted++;
            if (!Keys.IsDown(Key.V) && Keys.WentUp(Key.V)) released++;
        }
        Assert.Equal((2, 2), (pasted, released));
        Assert.False(Keys.AnyDown);
    }

    static void Press(Key key)
    {
        Keys.Report(key, true);
        World.RunFrame(.02);
        Keys.Report(key, false);
        World.RunFrame(.02);
    }
}
