using System.Xml;

namespace Keepfall.ContentBuilder;

/// <summary>Thrown by an importer at the first mistake that keeps it from going on with a file.</summary>
public sealed class ContentException(string message, int line = 0) : Exception(message)
{
    public int Line => line;

    /// <summary>A mistake in an element or attribute of an XML file.</summary>
    public ContentException(string message, IXmlLineInfo at) : this(message, at.LineNumber) { }
}
