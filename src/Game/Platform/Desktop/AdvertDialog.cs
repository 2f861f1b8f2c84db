using System.Collections;

namespace Keepfall.Game;

/// <summary>Stands in for a rewarded video: a picture of the game's own, for a few seconds.</summary>
public sealed class AdvertDialog : Component
{
    public int seconds = 5;
    public Label countdown = null!;
    public Button claimBtn = null!;

    bool closing;

    public void Claim() => Finish(rewarded: true);

    /// <summary>Closing after the end still gives the reward.</summary>
    public void Close() => Finish(claimBtn.Interactable);

    protected override void OnStart() => StartRoutine(Play());

    IEnumerator Play()
    {
        claimBtn.Interactable = false;
        AdSDKTool.current?.VideoAdDidVisible("");
        for (var left = seconds; left > 0; left--)
        {
            countdown.Text = $"{left}秒后可领取";
            yield return new WaitRealSeconds(1);
        }
        countdown.Text = "领取奖励";
        claimBtn.Interactable = true;
        AdSDKTool.current?.AdDidPlayFinish("");
    }

    void Finish(bool rewarded)
    {
        if (closing) return;
        closing = true;
        StopRoutines();
        if (rewarded) AdSDKTool.current?.AdServerRewardDidSucceed("1");
        // The close answer overwrites the request's code, so it comes only after the waiting routine has seen the reward.
        var request = AdSDKTool.ADRequest.current;
        Get<CanvasGroup>()!.FadeOut().WhenDone(() =>
        {
            if (AdSDKTool.ADRequest.current == request) AdSDKTool.current?.VideoAdDidClose("");
            Object.Destroy();
        });
    }
}
