using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A cut-scene over the exploration's map. It plays the effects of its template one after the other, and is gone afterwards.</summary>
public sealed class StoryPanel : Component
{
    /// <summary>Far enough for the map's interface to be out of sight.</summary>
    const float Away = 5000;

    VEffectController kControl = null!;
    float _scale;

    /// <summary>The row of "polt".</summary>
    public int id { get; private set; }

    static NewPveWidget? Map => NewPveWidget.instance;

    public void Load(int id)
    {
        this.id = id;
        Player.cgpointStr.Add(id);
        Player.isPlayStory = true;
        kControl = Get<VEffectController>()!;
        _scale = Map?.pveMap!.Scale ?? 1;
        ShowMap(false);
        foreach (var effect in kControl.effects)
            if (effect.data is VEffectAddSkip skip) skip.SkipAction = Close;
        Play().LetRun(this);
    }

    protected override void OnDestroy()
    {
        ZSoundTool.StoryClearSource();
        if (ZUserData.instance is { } player) player.isPlayStory = false;
    }

    async ValueTask Play()
    {
        foreach (var effect in kControl.effects)
        {
            await kControl.Play(effect.name);
            if (Destroyed) return;
        }
        Close();
    }

    void Close()
    {
        if (Destroyed) return;
        ShowMap(true);
        // Takes away what the story has told of.
        if (GamePara.pveStoryConfig.GetValueOrDefault(id).GetVal("decorate", "").Length > 0) Map?.pveMap!.Load(firstLoad: true);
        Object.Destroy();
    }

    void ShowMap(bool show)
    {
        if (Map is not { } screen) return;
        screen.ui.AnchoredPosition = show ? default : new(Away, Away);
        screen.pveMap!.player.Object.Active = show;
        if (show) screen.pveMap.SetScale(_scale);
    }
}
