/*
 * Turns an XML source into template assets. Import has Read convert the elements to TemplateNodes,
 * then calls Add once for the whole file or, under a root named "templates", once for each child.
 * File and line go along with each node, so that later checks can point to the source.
 */
using System.Xml;
using System.Xml.Linq;
using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>Imports templates as they are written. <see cref="TemplateChecks"/> checks their contents once all assets are built.</summary>
public sealed class TemplateImporter : IImporter
{
    public bool Takes(string path) => path.EndsWith(".xml", StringComparison.Ordinal);

    public void Import(SourceFile source)
    {
        var root = Read(source.ReadXml(), source.Path);
        // Any other root is itself the template and takes its name from the source, not from an
        // attribute.
        if (root.Name != "templates")
        {
            Add(source, source.Name, root);
            return;
        }
        foreach (var template in root.Children)
            Add(source, template["name"] ?? throw new ContentException("of several templates in a file each needs a name", template.Line), template);
    }

    static void Add(SourceFile source, string name, TemplateNode root) => source.Add(AssetKind.Template, name, writer =>
    {
        // The path is written before the nodes, and whatever reads the asset must keep to that
        // order.
        writer.Write(source.Path);
        root.Write(writer);
    }, root.Line);

    static TemplateNode Read(XElement element, string file)
    {
        // Only text directly in this element is tested, as the recursion covers the children.
        // Whitespace passes, but CDATA is refused too, because XCData derives from XText.
        if (element.Nodes().OfType<XText>().FirstOrDefault(text => !string.IsNullOrWhiteSpace(text.Value)) is { } stray)
            throw new ContentException($"'{stray.Value.Trim()}' stands between elements; write texts as attributes", stray);
        return new TemplateNode(element.Name.LocalName, file, ((IXmlLineInfo)element).LineNumber)
        {
            // Only local names are kept, so a namespace prefix is lost.
            Attributes = [.. element.Attributes().Select(a => KeyValuePair.Create(a.Name.LocalName, a.Value))],
            Children = [.. element.Elements().Select(child => Read(child, file))],
        };
    }
}
