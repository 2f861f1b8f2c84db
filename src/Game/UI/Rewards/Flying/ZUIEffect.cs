using System.Numerics;

namespace Keepfall.Game;

/// <summary>Flies small icons to a counter, each carrying part of the amount. Lengths are in world units; the view is 10 high.</summary>
public sealed class ZUIEffect : QelSingleton<ZUIEffect>
{
    /// <summary>Above all dialogs.</summary>
    const int IconOrder = 20000, LabelOrder = 20001;

    const float FrameRate = 24;

    public enum AddItemType
    {
        Coin,
        Gem,
        Chuizi,
        Weiwang,
        Qiu,
        Dun,
        Cup,
        Star,
        BigMapTili,
        BigMapToken,
        BuildGoods,
        HeroExp,
        CastleExp,
        Activation,
        coupon,
        WarMedal,
        关卡体力,
    }

    public enum FlyType
    {
        Line,
        Curve,
    }

    public List<FlyingIcon> icons = [];

    /// <summary>Icons burst out around the start, then fly to the end one by one. Each arrival reports the count reached so far.</summary>
    /// <param name="perCount">Amount per icon; one icon also carries the remainder.</param>
    /// <param name="rectT">Bounces whenever an icon arrives.</param>
    /// <param name="valChange">Called with each new count.</param>
    /// <param name="parent">Parent of the icons; defaults to the dialog canvas.</param>
    /// <param name="showText">Shows the total amount at the start.</param>
    /// <param name="complete">Runs once all has arrived.</param>
    /// <param name="ma">Flashes at each arrival.</param>
    /// <param name="flydir">The side to which they burst out: 0 all round, 1 left, 2 right.</param>
    /// <param name="flyStrength">How far a curve bends.</param>
    public void AddItemEffect(
        AddItemType type, int initCount, int afterCount, int perCount, Vector3 posStart, Vector3 posEnd, UiRect? rectT = null, Action<int>? valChange = null,
        SceneObject? parent = null, bool showText = false, Action? complete = null, Material? ma = null,
        FlyType flyType = FlyType.Line, int flydir = 0, float flyStrength = 1)
    {
        var amount = Math.Abs(afterCount - initCount);
        if (amount == 0) return;
        var step = Math.Clamp(perCount, 1, amount);
        var (reached, flying) = (initCount, amount / step);
        (posStart.Z, posEnd.Z) = (0, 0);
        for (var i = flying - 1; i >= 0; i--)
        {
            var brings = Math.Sign(afterCount - initCount) * (i > 0 ? step : step + amount % step);
            var icon = CreateImage(type, parent, out var image);
            Fly(icon, image, type, posStart, posEnd, flydir, flyType == FlyType.Curve ? flyStrength : 0).WhenDone(() => Arrive(icon, brings));
        }
        if (showText) ShowAmount(CreateText(type, parent, (afterCount > initCount ? "+" : "-") + amount), posStart);

        void Arrive(SceneObject icon, int brings)
        {
            reached += brings;
            flying--;
            valChange?.Invoke(reached);
            if (ma is not null) Flash(ma);
            icon.Destroy(.1f);
            if (rectT.Live() is { } box)
            {
                var push = Bump(box);
                if (flying == 0 && complete is not null) push.WhenDone(complete);
            }
            else if (flying == 0) complete?.Invoke();
        }
    }

    /// <summary>A single icon with an amount beside it rises and flies to the end.</summary>
    public void AddItemEffect2(AddItemType type, string addCount, Vector3 posStart, Vector3 posEnd, Action? effectEnd = null, SceneObject? parent = null)
    {
        const float Rise = .3f, Rest = .1f;
        var icon = CreateImage(type, parent, out _);
        var group = icon.Add(new CanvasGroup { Alpha = 0 });
        icon.Transform.Position = posStart;
        icon.Transform.LocalScale = Vector3.Zero;

        var label = CreateText(type, icon, addCount).Rect;
        label.AnchorMin = new(1, .5f);
        label.AnchorMax = new(1, .5f);
        label.Pivot = new(0, .5f);
        label.Object.Get<Text>()!.Align = Align.Left;

        Tween.Together(
            group.Tween(Prop.GroupAlpha, 1, .1f),
            icon.Transform.Tween(Prop.Scale, Vector3.One, .1f),
            icon.Transform.Tween(Prop.Y, posStart.Y + Rise, Rise),
            icon.Transform.Tween(Prop.Position, posEnd, .5f).With(Ease.CircIn).After(Rise + Rest)).WhenDone(() =>
            {
                icon.Destroy();
                effectEnd?.Invoke();
            });
    }

    /// <summary>Bounces a rectangle up and back.</summary>
    public static Tween Bump(UiRect rect)
    {
        rect.StopTweens(complete: true);
        return rect.TweenBy(Prop.Y, .06f, .08f).Repeat(2, LoopKind.Yoyo);
    }

    /// <summary>Creates an animated icon; <paramref name="image"/> is null if the type has only an effect.</summary>
    SceneObject CreateImage(AddItemType type, SceneObject? parent, out Image? image)
    {
        var made = new SceneObject("CoinEffect", new UiRect(), parent.Live() ?? ZUITool.instance!.SCanvas.Object);
        made.SetLayer(Layers.UI);
        var look = icons.Find(icon => icon.type == type);
        image = look is { sprites.Length: 0 } ? null : made.Add(new Image { Touchable = false, Order = IconOrder });
        if (look is null) return made;
        if (image is not null)
        {
            image.Sprite = look.sprites[0];
            image.TakeSpriteSize();
            image.Transform.LocalScale = new(look.scale);
            if (look.sprites.Length > 1) made.Add(new FrameAnimation { Frames = look.sprites, Rate = FrameRate, First = Rng.Range(0, look.sprites.Length) });
        }
        if (look.effect.Length > 0) ZResTool.ShowEffect(look.effect, made, IconOrder - 1);
        return made;
    }

    SceneObject CreateText(AddItemType type, SceneObject? parent, string content)
    {
        var made = new SceneObject("TextShowCount", new UiRect(), parent.Live() ?? ZUITool.instance!.SCanvas.Object);
        made.Add(new Text
        {
            Text = icons.Find(icon => icon.type == type)?.Label + content, Size = 30, Outline = Color.Parse("1b1e46"), Overflow = Overflow.Show,
            Align = type == AddItemType.BigMapTili ? Align.Left : Align.Center, Touchable = false, Order = LabelOrder,
        });
        made.SetLayer(Layers.UI);
        return made;
    }

    /// <summary>Bursts to a random point near the start, pauses, then flies to the end.</summary>
    static Tween Fly(SceneObject icon, Image? image, AddItemType type, Vector3 from, Vector3 to, int side, float bow)
    {
        var pace = type is AddItemType.Coin or AddItemType.Gem or AddItemType.coupon ? .7f : 1;
        var (appear, rest, flight) = (type == AddItemType.Star ? .5f : .1f * pace, .2f * pace, .5f * pace);
        var (first, last) = side switch { 0 => (0, 360), 1 => (181, 360), 2 => (1, 180), _ => (0, 1) };
        var (sin, cos) = MathF.SinCos(Rng.Range(first, last) * (MathF.PI / 180));
        var corner = from + new Vector3(sin, cos, 0) * Rng.Range(.1f, type switch { AddItemType.Star => .5f, AddItemType.Cup => 1, _ => 1.5f });
        var delay = Rng.Range(0, .25f);

        var place = icon.Transform;
        place.Position = from;
        if (image is not null)
        {
            image.Color = Color.White.WithAlpha(0);
            image.Tween(Prop.Alpha, 1, appear).After(delay);
        }
        var burst = place.Tween(Prop.Position, corner, appear).After(delay * 2);
        var leave = bow == 0 ? place.Tween(Prop.Position, to, flight) : place.Tween(Along(corner, to, corner.X > from.X ? bow : -bow), 1, flight);
        return Tween.InOrder(burst, leave.After(rest).With(Ease.CircIn));
    }

    /// <summary>A tweenable 0 to 1 position along a Bezier curve that bows sideways.</summary>
    static Property<Transform, float> Along(Vector3 from, Vector3 to, float bow)
    {
        var (middle, reached) = ((from + to) / 2 + new Vector3(bow, 0, 0), 0f);
        return new(_ => reached, (place, way) => place.Position = WTool.Bezier(reached = way, 1, from, to, middle));
    }

    /// <summary>The amount pops up, rises and fades away.</summary>
    static void ShowAmount(SceneObject label, Vector3 from)
    {
        const float Rise = 1.3f, Fade = .3f;
        var (place, text) = (label.Transform, label.Get<Text>()!);
        place.Position = from;
        place.LocalScale = Vector3.Zero;
        text.Color = Color.White.WithAlpha(0);
        Tween.Together(
            text.Tween(Prop.Alpha, 1, .1f),
            place.Tween(Prop.Scale, Vector3.One, .1f),
            place.Tween(Prop.Y, from.Y + .3f, Rise),
            text.Tween(Prop.Alpha, 0, Fade).After(Rise),
            place.Tween(Prop.Y, from.Y + 1, Fade).After(Rise)).WhenDone(label.Destroy);
    }

    static void Flash(Material material)
    {
        const float Grey = 70 / 255f;
        material.Added = new(Grey, Grey, Grey);
        Tween.Wait(.08f).WhenDone(() => material.Added = Color.Clear);
    }
}
