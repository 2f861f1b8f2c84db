namespace Keepfall.Game;

/// <summary>A clickable row with the label and address of a login server.</summary>
public sealed class ServerText : Component, IPointerClick
{
    public Label tip = null!, host = null!;

    public event QelEvent<ServerText>? OnClick;

    public string strTip { get; private set; } = "";

    public string strHost => host.Text;

    public void MyStart(string tip, string host)
    {
        strTip = tip;
        this.tip.Text = tip + ":";
        this.host.Text = host;
    }

    void IPointerClick.OnPointerClick(PointerEvent e) => OnClick?.Invoke(this);
}
